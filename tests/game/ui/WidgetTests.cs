/*
 * Tests widgets that need the running game around them: its top layer, clock, materials, inventory
 * or input. The constructor boots it, and xUnit makes a new instance per test case, so each case
 * starts from a fresh boot. Most tests put a widget on the top layer, set it up, step some frames
 * and read what it shows.
 */
namespace Brinefang.Tests;

/// <summary>The small parts of which screens are made, in the first menu of the booted game.</summary>
public sealed class WidgetTests : FlowTest
{
    public WidgetTests() => Boot();

    /// <summary>
    /// Makes an object named after its component on the top layer.
    /// </summary>
    static T Put<T>() where T : Component, new() => new SceneObject(typeof(T).Name, GUIRoot.Instance.m_topLayer).Add<T>();

    /// <summary>
    /// Parts of a unit count as a whole one: 49 hours are 3 days, and half a minute is 1 minute.
    /// 33.6 hours are more than a day and still given in hours. A date that has passed gets the
    /// closing text.
    /// </summary>
    [Theory]
    [InlineData(49, "还剩 3 天")]
    [InlineData(33.6, "还剩 34 小时")]
    [InlineData(59.5 / 60, "还剩 60 分钟")]
    [InlineData(0.5 / 60, "还剩 1 分钟")]
    [InlineData(-1, "已结束")]
    public void Time_until_a_date_is_rounded_up(double hours, string text)
    {
        // The device time stands still, so the frame stepped below takes nothing off the remaining
        // time.
        Clock.DeviceUtc = static () => new DateTime(2030, 1, 1, 0, 0, 0, DateTimeKind.Utc);
        var left = Put<DateTimeObserver>();
        left.cooldownLabel = Put<RichLabel>();
        left.NeedDisableWhenCoolDownOver = false;
        left.Model = Clock.Now.AddHours(hours);
        Step();
        Assert.Equal(text, left.cooldownLabel.Text);
    }

    [Fact]
    public void Countdown_goes_on_in_a_paused_game_and_ends_once()
    {
        var countdown = Put<RixCountdownRealtime>();
        var ends = 0;
        countdown.CountdownComplete += () => ends++;
        countdown.setCountdownTime(2);
        // The game's time is stopped, yet 118 frames, just under two seconds, must bring the
        // countdown close to its end, and 60 more over it. It then disables itself, so the event
        // can't come again.
        Clock.Scale = 0;
        Step(118);
        Assert.Equal(0, ends);
        Step(60);
        Assert.Equal((1, false), (ends, countdown.Enabled));
    }

    [Fact]
    public void Sparks_of_a_worn_firework_wait_for_the_sea()
    {
        var (inventory, shark) = (King._Instance._InventoryManager, King._Instance._SharkStats.currentShark);
        inventory.AddItemToInventory("Firework", 1, autoEquip: false, SharkType.none);
        inventory.SetEquipped(shark, "Firework", true);
        Step(3);
        // Looks among inactive objects too, so the firework is found even if the menu has switched
        // it off.
        var worn = SharksCarouselManager.Instance!.GetMenuShark(shark).GetInChildren<Firework>(inactiveToo: true)!;
        Assert.False(worn.m_trail.Active);
    }

    [Fact]
    public void Pickup_flies_to_its_place_in_the_world()
    {
        var chest = new SceneObject("Chest");
        chest.Transform.Position = new(50, -20, 0);
        var coin = new SceneObject("Coin", chest);
        coin.Add<Body>();
        var flight = coin.Add<RixFloatMove>();
        (flight.expansionTime, flight.floatTime) = (0.1f, 0.1f);
        // The target is meant in world coordinates. Taken as local to the chest at (50, -20), it
        // would put the coin at (95, -38).
        flight.setTargetPosition(new(45, -18, 0));
        StepUntil(() => !coin.Active);
        Assert.Equal(0, Vector3.Distance(new(45, -18, 0), coin.Transform.Position), 0.01f);
    }

    [Fact]
    public void Number_counts_to_its_next_value()
    {
        var number = Put<RixQuantities>();
        number.text = Put<Label>();
        // Without a step the number stands at once, which gives the count its starting point.
        // After 30 frames 625 of the 1000 are added, after 50 all.
        number.setQuantities(100, step: false);
        number.setQuantities(1100, step: true);
        Step(30);
        Assert.Equal("725", number.text.Text);
        Step(20);
        Assert.Equal("1,100", number.text.Text);
    }

    [Fact]
    public void Colour_effect_reaches_images_that_come_later_and_keeps_the_ramp_for_its_own()
    {
        var own = Put<Image>();
        var effect = own.Object.Add<UIColorFX>();
        effect.saturation = -1;
        // Added after the effect, so the effect has to find it in a later frame.
        var child = new SceneObject("Child", own.Object).Add<Image>();
        Step();
        Assert.Equal((effect.imageMaterial, effect.imageMaterial), (own.Material, child.Material));
        Assert.Equal(-1, child.Material!.Values.Float("_SaturationAmount"));

        effect.colorRampEnabled = true;
        Step();
        // Only the image on the effect's own object gets the ramp; the child stays with the plain
        // material. Both carry the saturation, so switching materials must not lose it.
        Assert.Equal((effect.imageMaterialWithRamp, effect.imageMaterial), (own.Material, child.Material));
        Assert.Equal(-1, own.Material!.Values.Float("_SaturationAmount"));
    }

    [Fact]
    public void Button_gets_its_own_colours_back_after_it_was_grey()
    {
        var button = Content.Load<SceneObject>("ui/ButtonGreen")!.Instantiate(GUIRoot.Instance.m_topLayer);
        var caption = button.GetInChildren<RichLabel>()!;
        // Coloured before ButtonAddOns is added, so that orange is the look which the button has
        // to remember while it is grey and white.
        caption.Color = Color.Parse("#FF8000");
        var (color, look) = (caption.Color, TextLook.Of(caption));
        var addOns = button.Add<ButtonAddOns>();
        addOns.RenderAs_Disabled();
        Assert.Equal(Color.White, caption.Color);
        addOns.RenderAs_Normal();
        Assert.Equal((color, look), (caption.Color, TextLook.Of(caption)));
        addOns.RenderAs_Highlighted();
        Assert.Equal(new Vector3(1.2f), button.Transform.LocalScale);
    }

    [Fact]
    public void Frame_surrounds_what_keys_act_on_and_nothing_else()
    {
        var frame = Scenes.FindByType<FocusFrame>()!.Get<Image>()!;
        Step(20);   // a new menu doesn't answer at once
        Assert.False(frame.Enabled);
        // Keys bring the frame, and a moved mouse takes it away again. It must be centred on the
        // selected object and wider than it.
        DeviceEvents.Tap(Key.DownArrow);
        Step(40);
        var selected = GUIRoot.Instance.Selected!.Get<UiRect>()!;
        Assert.True(frame.Enabled);
        Assert.True(Vector3.Distance(selected.Centre, frame.Transform.Position) < 1);
        Assert.True(frame.Rect.Width > selected.Width);
        DeviceEvents.MouseMove(new Vector2(5, 5));
        Step(2);
        Assert.False(frame.Enabled);
    }

    /// <summary>
    /// The last size has a ratio of 2.17, while 19:9 is 2.11, so the shape needn't match exactly.
    /// </summary>
    [Theory]
    [InlineData(1024, 768, GUIRoot.EAspect.Aspect_4_3)]
    [InlineData(1280, 800, GUIRoot.EAspect.Aspect_16_10)]
    [InlineData(1280, 720, GUIRoot.EAspect.Aspect_16_9)]
    [InlineData(2340, 1080, GUIRoot.EAspect.Aspect_19_9)]
    public void Shape_of_the_window_has_a_name(int width, int height, GUIRoot.EAspect aspect)
    {
        Device.ScreenSize = new(width, height);
        Assert.Equal(aspect, GUIRoot.Instance.GetAspect());
    }

    [Fact]
    public void Layer_keeps_out_of_the_larger_side_margin_on_both_sides()
    {
        var layer = GUIRoot.Instance.m_popupsLayer;
        // The second and third numbers are the sides, 44 and 20. The larger one is used for both,
        // which keeps the layer centred.
        GUIRoot.Instance.SetCutOutMargins(layer, [0, 44, 20, 0]);
        GUIRoot.Instance.SetCutOutMargins(layer, [0, 0, 0, 0]);   // changes nothing
        Assert.Equal((new Vector2(44, 0), new Vector2(-44, 0)), (layer.Get<UiRect>()!.OffsetMin, layer.Get<UiRect>()!.OffsetMax));
    }
}
