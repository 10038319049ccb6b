/*
 * Checks which buttons a shark's state brings, one row for each state. The rule is a plain
 * function of five flags, so no game is booted.
 */
namespace Brinefang.Tests;

public sealed class SharkButtonsTests
{
    [Theory]
    [InlineData("own basic shark", true, false, false, false, false, "Play Equip")]
    [InlineData("own novelty shark", true, false, false, true, false, "Play")]
    [InlineData("shark whose turn has come", false, false, false, false, false, "Buy")]
    [InlineData("shark that costs gems until then", false, true, false, false, false, "Buy")]
    [InlineData("secret shark", false, true, true, false, false, "Lock")]
    [InlineData("secret shark at a discount", false, true, true, false, true, "Buy")]
    [InlineData("secret shark that can be bought", false, false, true, false, false, "Buy")]
    public void Each_state_has_its_buttons(string state, bool isOwned, bool isBuyLocked, bool isSecret, bool isNovelty, bool isDiscounted, string expected)
    {
        // A secret shark that is still locked shows Lock, but a discount turns that into Buy. An
        // owned novelty shark can be played but not equipped.
        var shown = SharkButtons.Of(isOwned, isBuyLocked, isSecret, isNovelty, isDiscounted);
        var names = new[] { ("Play", shown.Play), ("Equip", shown.Equip), ("Buy", shown.Buy), ("Lock", shown.Lock) };
        // The state is compared along with the buttons so that a failure names it. The words
        // follow the order of the array above, as in "Play Equip".
        Assert.Equal((state, expected), (state, string.Join(' ', names.Where(one => one.Item2).Select(one => one.Item1))));
    }
}
