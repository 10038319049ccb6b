/*
 * Moves the shown number to a new target in a straight line over limitTime: setQuantities sets the
 * goal, and OnUpdate walks towards it until both are equal.
 */
namespace Brinefang;

/// <summary>A number that can count to its next value.</summary>
public class RixQuantities : Component
{
    const float limitTime = 0.8f;   // seconds

    public Label text = null!;

    int curAmount, tarAmount, oriAmount;
    float totalTime;

    /// <summary>What it shows in the end.</summary>
    public int amount => tarAmount;

    public void setQuantities(int amount, bool step)
    {
        tarAmount = amount;
        // Starts from what is shown now, so a new target during a count causes no jump.
        oriAmount = curAmount;
        totalTime = 0;
        if (!step) Show(amount);
    }

    protected override void OnUpdate()
    {
        if (curAmount == tarAmount) return;
        totalTime += Clock.Delta;
        // From 100 to 200, a totalTime of 0.4 shows 100 + 100 * 0.5 = 150; the end takes the
        // target itself, free of rounding.
        Show(totalTime >= limitTime ? tarAmount : (int)MathF.Floor(oriAmount + (tarAmount - oriAmount) * (totalTime / limitTime)));
    }

    void Show(int amount)
    {
        curAmount = amount;
        text.Text = Texts.Number(amount);
    }
}
