/*
 * Builds a panel, texts, a picture, a button and a scrolling list in one go at the start. After
 * that only two handlers act: a click moves the picture to the other side, and scrolling drives
 * the progress bar.
 */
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
        ShowList(button.Part);
    }

    /// <summary>Stars to scroll, each a copy of the first, and how far one has come.</summary>
    void ShowList(Button button)
    {
        const int Stars = 5, StarSize = 140;
        var scroll = UICreate.CreateScrollView("Scroll", Object);
        scroll.setAnchorsType(AnchorsType.RIGHT_CENTER);
        scroll.localPosition(-220, 0);
        scroll.size(220, 360);
        var content = scroll.Part.Content!;
        // Five stars of 140 make 700, taller than the view's 360, so there is something to scroll.
        content.Height = Stars * StarSize;
        var first = UICreate.CreateRawImage("Star", Keel.Content.Load<Sprite>("ui/icons/star")!.Texture, content.Object);
        first.setAnchorsType(AnchorsType.CENTER_TOP);
        first.size(StarSize, StarSize);
        var list = new transform2D(content);
        for (var i = 0; i < Stars; i++)
        {
            var star = i == 0 ? first.transform : first.transform.clone();
            list.addChild(star);
            // The half puts each star in the middle of its slot: centres run from -70 to -630 and
            // fill the content exactly.
            star.localTranslate = new(0, -StarSize * (i + 0.5f));
            // The float divisor avoids whole-number division; red runs 0, 0.25, 0.5, 0.75, 1.
            new NewColor(star.rectTrans.Get<RawImage>()!).r = i / (Stars - 1f);
        }

        var bar = UICreate.CreateProgressBar("Progress", "ui/frames/well", "ui/frames/bar", Object);
        bar.localPosition(0, 150);
        bar.size(520, 44);
        bar.Part.value = 0;
        // `Position.Y` is turned round: 1 empties the bar and 0 fills it.
        scroll.Part.Moved += position => bar.Part.value = 1 - position.Y;
    }

    static void ChangeSides(transform2D picture)
    {
        // Read before the state is overwritten, because both the new side and the side that gets
        // the 160 depend on it.
        var isLeft = picture.layoutState.HasFlag(layoutOption.LEFT);
        picture.layoutState = isLeft ? layoutOption.RIGHT | layoutOption.V_CENTER : layoutOption.LEFT | layoutOption.V_CENTER;
        picture.setLayoutValue(isLeft ? layoutOption.RIGHT : layoutOption.LEFT, 160);
    }
}
