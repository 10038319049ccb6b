/*
 * Checks that a tween written in a content file works separately in each copy of its object. Two
 * copies are made from one template and treated differently, and then the copies and the template
 * are compared.
 */
namespace Keel.Tests;

public class AuthoredAnimationTests : ContentTest
{
    sealed class Panel : Component
    {
        public Color Tint { get; set; }
        public int ends;
        void OnShown() => ends++;
    }

    [Fact]
    public void Copies_of_an_authored_tween_move_their_own_parts_and_call_their_own_handlers()
    {
        // The first tween starts by itself and calls the parent's OnShown; the second targets the
        // parent's Tint and waits for Play.
        Write("Panel.json", """
            {
              "components": [{ "type": "Panel" }],
              "children": [{
                "name": "Title",
                "components": [
                  { "type": "TweenAnimation", "Value": "LocalScale", "From": 0, "To": 2, "Seconds": 0.5, "Ease": "Linear", "OnFinished": "OnShown" },
                  { "type": "TweenAnimation", "Value": "..Tint", "To": "#FF0000", "PlaysAtOnce": false }
                ]
              }]
            }
            """);
        var template = Content.Load<SceneObject>("Panel")!;

        var first = template.Instantiate();
        Step(15);
        var second = template.Instantiate();
        // Index 1 is the tint tween, played on the second copy alone, so the first must keep a red
        // of 0.
        second.GetAllInChildren<TweenAnimation>()[1].Play();
        Step(60);

        Assert.Equal(new Vector3(2), first.Child("Title")!.Transform.LocalScale);
        Assert.Equal(1, first.Get<Panel>()!.ends);
        Assert.Equal((0f, 1f), (first.Get<Panel>()!.Tint.R, second.Get<Panel>()!.Tint.R));
        // The template must stay as it was loaded, or later copies would start from changed
        // values.
        Assert.Equal((Vector3.One, 0), (template.Child("Title")!.Transform.LocalScale, template.Get<Panel>()!.ends));
    }
}
