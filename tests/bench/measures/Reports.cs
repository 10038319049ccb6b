namespace Brinefang.Bench;

/// <summary>What it takes to tell something, which is written at once, and to put everything that is kept into the save's document.</summary>
public sealed class Reports : Measure
{
    public override string Name => "reports";

    public override IEnumerable<Reading> Take()
    {
        Reset();
        Scenes.Load("Splash");
        while (!King._Instance || King._FlowManager.State != FlowManager.EState.InFrontEnd) Engine.Step();
        yield return new("an event, told and written", InUnits(static () => VelkAnalytics.ReportUIButtonClick(VelkAnalytics.EUIButton.play_icon)), 0.2, "U");
        var (population, document) = (new PersistencePopulation(), new PersistenceData("bench"));
        yield return new("the save's document", InUnits(() => population.GenerateData(document)), 2.2, "U");
    }
}
