using vantrel.cards;
using vantrel.ui.values;

namespace vantrel.runs.line;

/// <summary>Shows the stars that the player has in a kind of run. Leagues have badges of their own.</summary>
public sealed class RunStars : TextRenderer<EventRank>
{
    protected override void dirtyUpdate() =>
        setText(Model!.Mode is GameModes.Gauntlet or GameModes.Forge ? string.Concat(Enumerable.Repeat("<img=star/>", Model.Rank)) : "");
}
