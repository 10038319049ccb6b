/*
 * Times a settled main menu, adds seven rows of buttons to it and times the same step again, so
 * the first two readings are differences. The evolved shark's menu is then opened from that filled
 * menu, once and then repeatedly, and finally measured at rest. Take is an iterator whose steps
 * share one running engine, so moving a reading changes what the later ones measure.
 */
namespace Brinefang.Bench;

/// <summary>What full rows of buttons add to the main menu, and what the menu of an evolved shark costs.</summary>
public sealed class Ways : Measure
{
    const int Rows = 7;   // of two buttons each

    public override string Name => "ways";

    public override IEnumerable<Reading> Take()
    {
        Open();
        // Measured before FillRows, since the next two readings subtract these values.
        var (time, garbage) = (InUnits(Engine.Step), Garbage(Engine.Step));
        FillRows();
        yield return new("rows full of buttons, more than the menu's frame", InUnits(Engine.Step) - time, 0.05, "U");
        yield return new("their garbage", Math.Max(0, Garbage(Engine.Step) - garbage), 0, "bytes");
        // Comes before the repeated openings, so that this reading holds the very first one.
        yield return new("evolved shark: first opening", OnceInUnits(OpenEvolution), 250, "U");
        yield return new("evolved shark: later openings", InUnits(OpenEvolution, 20), 10, "U");
        for (var frame = 0; frame < 120; frame++) Frame();
        yield return new("evolved shark: a frame at rest", InUnits(Frame, 300), 1, "U");
        yield return new("evolved shark: its garbage", Garbage(Frame, 300), 0, "bytes");
    }

    static void Open()
    {
        Reset();
        Scenes.Load("Splash");
        while (!King._Instance || King._FlowManager.State != FlowManager.EState.InFrontEnd) Engine.Step();
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        Wait(60);
    }

    static void FillRows()
    {
        for (var row = 0; row < Rows; row++)
        {
            var place = new SceneObject("Row", MenuManager.Instance.GetCurrentMenu!.Object);
            place.SetActive(false);   // until it knows its folder
            place.Add<MenuPlace>().m_folder = "UIPrefabs/Menus/help";
            place.SetActive(true);
        }
        // Keeps the setup of the new rows out of the frames measured next.
        for (var frame = 0; frame < 60; frame++) Frame();
    }

    static void OpenEvolution()
    {
        MenuManager.Instance.openSharkEvo(SharkType.hammerheadEvolved);
        Frame();
    }
}
