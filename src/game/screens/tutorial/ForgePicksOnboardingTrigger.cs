/*
 * Runs one coroutine that waits for the data, then follows the player through the picks, or stops
 * if the mode isn't Forge. Each pass of its loop handles one pick: it chooses a line, hands it to
 * the inherited showTutorial and waits until the progress moves on. Progress and cards are fetched
 * once, so later passes rely on those same objects showing new values.
 */
using System.Collections;
using vantrel.cards;
using vantrel.data;
using vantrel.decks.edit.lists;
using static vantrel.decks.model.ArchetypeSourceData;

namespace vantrel.tutorial;

/// <summary>Helps with the picks of the first forge: at the beginning, at the end, and when a second colour has come into the deck.</summary>
public sealed class ForgePicksOnboardingTrigger : OnboardingTrigger
{
    private const string PICK1 = "ForgePick1";
    private const string PICK2 = "ForgePick2";
    private const string PICK25 = "ForgePick25";
    private const string FACTIONLOCK = "ForgeSecondFaction";
    private const int lastPick = 25;

    private SubscriptionProvider subscriptionProvider = null!;

    protected override void OnStarted()
    {
        subscriptionProvider = this.GetComponentOrThrow<SubscriptionProvider>();
        StartTask(guide());
    }

    private IEnumerator guide()
    {
        while (subscriptionProvider.Data is null)
        {
            yield return null;
        }

        if (subscriptionProvider.Data.TryGetOne<GameModeData>()?.Mode != GameModes.Forge)
        {
            yield break;
        }

        var (progress, cards) = (subscriptionProvider.Data.GetOne<BasicProgress>(), subscriptionProvider.Data.GetOne<DeckAndSideboardCards>());

        while (progress.Current <= lastPick)
        {
            var pick = (int)progress.Current;
            bool hasPicked() => (int)progress.Current != pick;
            var line = pick switch
            {
                1 => PICK1,
                2 => PICK2,
                lastPick => PICK25,
                _ => "",
            };

            // The hint on a second colour steps in where a pick has no line of its own or that
            // line is no longer to be shown, as at pick 2 once ForgePick2 is done.
            if (line.Length == 0 || !lines.ShouldShowTutorial(line))
            {
                line = hasTwoColors(cards) ? FACTIONLOCK : "";
            }

            yield return showTutorial(line, hasPicked);

            // showTutorial can end before the player picks; without this wait the loop would
            // handle the same pick again.
            while (!hasPicked())
            {
                yield return null;
            }
        }
    }

    /// <summary>
    /// Stacks without ColorsData add nothing. One colour in five stacks is one distinct value, so
    /// Skip(1) leaves none.
    /// </summary>
    private static bool hasTwoColors(DeckAndSideboardCards cards) => cards.GetSourceItems(Sources.Deck)
        .SelectMany(static stack => stack.RenderComposition.TryGetOne<ColorsData>() ?? Enumerable.Empty<Colors>())
        .Where(static color => color is not (Colors.MultiRune or Colors.Colorless))
        .Distinct()
        .Skip(1)
        .Any();
}
