using vantrel.navigation;

namespace vantrel.puzzles;

/// <summary>Leads back from the puzzles to their collections, and from those home.</summary>
public sealed class PuzzlesBack : Subscriber<PuzzleSelectModel>
{
    public void Leave()
    {
        if (Model is { SelectedCategory: not null })
        {
            Model.SelectCategory(null);
        }
        else
        {
            CommandUtil.Execute(new EndorseSceneTransition().ThenMaybe(new GoToLanding()));
        }
    }
}
