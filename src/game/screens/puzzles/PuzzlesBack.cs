using vantrel.navigation;

namespace vantrel.puzzles;

/// <summary>Leads back from the puzzles to their collections, and from those to where the player has come from.</summary>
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
            WayBack.Find().Go();
        }
    }
}
