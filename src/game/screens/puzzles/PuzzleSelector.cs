using vantrel.preferences;

namespace vantrel.puzzles;

/// <summary>Gives the screen of the puzzles what it shows.</summary>
public sealed class PuzzleSelector : Component
{
    protected override void OnStarted()
    {
        PuzzlesContext.FindOrCreate();
        Prefs.Instance.HasSeenPuzzlesCallToAction.Set(true);
        this.GetComponentOrThrow<SubscriptionProvider>().Data = new DataComposition(new PuzzleSelectModel());
    }
}
