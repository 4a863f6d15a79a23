namespace vantrel.puzzles;

/// <summary>Gives the screen of the puzzles what it shows.</summary>
public sealed class PuzzleSelector : Component
{
    protected override void OnStarted()
    {
        PuzzlesContext.FindOrCreate();
        this.GetComponentOrThrow<SubscriptionProvider>().Data = new DataComposition(new PuzzleSelectModel());
    }
}
