/*
 * Plays two short matches with the shipped cards and compares everything told with an expected
 * text, so a change of wording, order or number along the way fails a test. Each test gives
 * PlayedMatch the sides, Ann's before the bar and Ben's after it, then the deeds, and reads Story,
 * which ends with what both have.
 */
using vantrel.server.cards;

namespace vantrel.server.tests.matches;

/// <summary>Whole turns with real cards, told from the first line to the last.</summary>
public sealed class ExampleTests
{
    [Fact]
    public void TwoAttack_OneIsBlocked()
    {
        var match = new PlayedMatch(
            CardSet.Shipped,
            """
            Cinderling; hand Stone of Fire, Ashpeak Courier, Spit of Flame; power 2 Stone of Fire |
            Gate Warden; hand Stone of Justice, Banner Keeper; power 2 Stone of Justice
            """);
        // Spit of Flame comes after the block: Gate Warden dies before damage is dealt, yet
        // Cinderling stays blocked and deals nothing to Ben.
        match.Do("""
            Ann plays Stone of Fire; Ann plays Ashpeak Courier; Ann attacks Cinderling, Ashpeak Courier;
            Ben blocks Cinderling Gate Warden; Ann plays Spit of Flame Gate Warden; Ann passes;
            Ben plays Stone of Justice; Ben plays Banner Keeper
            """);

        // Ashpeak Courier's 2 damage takes Ben from 25 to 23. Ben holds two cards, draws one and
        // plays two, which leaves 1. The Stone of Fire that he draws comes from the deck that
        // PlayedMatch fills in when none is given.
        Assert.Equal(
            """
            Ann plays Stone of Fire.
            Ann plays Ashpeak Courier.
            Cinderling attacks Ben.
            Ashpeak Courier attacks Ben.
            Gate Warden blocks Cinderling.
            Ann plays Spit of Flame on Gate Warden.
            Spit of Flame takes effect.
            Spit of Flame deals 2 damage to Gate Warden.
            Gate Warden dies.
            Ashpeak Courier deals 2 damage to Ben.

            Turn 2: Ben
            Ann: 25 health, 3 power, 0 cards; Cinderling 2/1, Ashpeak Courier 2/1 Charge
            Ben: 23 health, 2 power, 2 cards; nothing
            Ben draws Stone of Fire.
            Ben plays Stone of Justice.
            Ben plays Banner Keeper.
            Ann: 25 health, 3 power, 0 cards; Cinderling 2/1, Ashpeak Courier 2/1 Charge
            Ben: 23 health, 3 power, 1 cards; Banner Keeper 2/3
            """,
            match.Story);
    }

    [Fact]
    public void ASite_IsAttackedAndDefended()
    {
        var match = new PlayedMatch(
            CardSet.Shipped,
            """
            Cinderling; hand Forge-Bright Blade, Spit of Flame, The Ever-Kiln; power 7 Stone of Fire |
            The Last Lit Tower, Banner Keeper; hand Not One Step; power 1 Stone of Justice
            """);
        // Not One Step is played before Spit of Flame but takes effect after it, as the later
        // answer goes first. Kindle, Enlist and Blaze are plans of the sites, chosen by name.
        match.Do("""
            Ann plays Forge-Bright Blade Cinderling; Ann attacks Cinderling; Ann chooses The Last Lit Tower;
            Ben plays Not One Step Banner Keeper; Ann plays Spit of Flame Banner Keeper; Ben blocks Cinderling Banner Keeper;
            Ann plays The Ever-Kiln; Ann chooses Kindle; Ann passes; Ben chooses Enlist; Ben passes; Ann chooses Blaze; Ann chooses Ben
            """);

        // Banner Keeper, a 2/3, loses 2 health and then gets +1/+1, which makes it 3/2 of 4: 3
        // attack and 2 health left of 4. Cinderling has Quickdraw from the blade and kills it
        // without being hit back. A site acts before its owner draws.
        Assert.Equal(
            """
            Ann plays Forge-Bright Blade on Cinderling.
            Cinderling is 4/2 Quickdraw.
            Cinderling attacks The Last Lit Tower.
            Ben plays Not One Step on Banner Keeper.
            Ann plays Spit of Flame on Banner Keeper.
            Spit of Flame takes effect.
            Spit of Flame deals 2 damage to Banner Keeper.
            Not One Step takes effect.
            Banner Keeper is 3/2 of 4 Aegis.
            Banner Keeper blocks Cinderling.
            Cinderling deals 4 damage to Banner Keeper.
            Banner Keeper dies.
            Ann plays The Ever-Kiln.
            The Ever-Kiln: Kindle: Play a 2/1 Ember.
            Ann gets Ember.

            Turn 2: Ben
            Ann: 25 health, 7 power, 0 cards; Cinderling 4/2 Quickdraw, Forge-Bright Blade on Cinderling, The Ever-Kiln 5, Ember 2/1
            Ben: 25 health, 1 power, 0 cards; The Last Lit Tower 6
            The Last Lit Tower: Enlist: Play two 1/1 Recruits.
            Ben gets Recruit.
            Ben gets Recruit.
            Ben draws Stone of Fire.

            Turn 3: Ann
            Ann: 25 health, 7 power, 0 cards; Cinderling 4/2 Quickdraw, Forge-Bright Blade on Cinderling, The Ever-Kiln 5, Ember 2/1
            Ben: 25 health, 1 power, 1 cards; The Last Lit Tower 6, Recruit 1/1, Recruit 1/1
            The Ever-Kiln: Blaze: Deal 2 damage to any target.
            The Ever-Kiln deals 2 damage to Ben.
            Ann draws Stone of Fire.
            Ann: 25 health, 7 power, 1 cards; Cinderling 4/2 Quickdraw, Forge-Bright Blade on Cinderling, The Ever-Kiln 5, Ember 2/1
            Ben: 23 health, 1 power, 1 cards; The Last Lit Tower 6, Recruit 1/1, Recruit 1/1
            """,
            match.Story);
    }
}
