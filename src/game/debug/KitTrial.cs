namespace Brinefang;

/// <summary>Shows in the scene `Controls` what code can make without a template.</summary>
public sealed class KitTrial : Component
{
    protected override void OnStart()
    {
        var panel = UICreate.CreatePanel("Panel", Object);
        var words = UICreate.CreateLabel("Words", "代码搭建的界面", Object);
        words.setAnchorsType(AnchorsType.CENTER_TOP);
        words.localPosition(0, -90);
        words.size(800, 80);

        var picture = UICreate.CreateImage("Picture", "ui/icons/shark", Object);
        picture.Part.KeepsShape = true;
        picture.setAnchorsType(AnchorsType.LEFT_CENTER);
        picture.size(360, 240);
        panel.transform.addChild(picture.transform);
        picture.transform.SetPerStats([layoutOption.LEFT], [10]);

        var field = UICreate.CreateInputField("Field", "输入文字", Object);
        field.size(520, 80);
        var button = UICreate.CreateButton("Button", "ui/frames/button_blue", Object, "换边");
        button.size(280, 120);
        button.localPosition(0, -190);
        button.Part.Clicked += () => ChangeSides(picture.transform);
        panel.transform.RefreshPer();
    }

    static void ChangeSides(transform2D picture)
    {
        var isLeft = picture.layoutState.HasFlag(layoutOption.LEFT);
        picture.layoutState = isLeft ? layoutOption.RIGHT | layoutOption.V_CENTER : layoutOption.LEFT | layoutOption.V_CENTER;
        picture.setLayoutValue(isLeft ? layoutOption.RIGHT : layoutOption.LEFT, 160);
    }
}
