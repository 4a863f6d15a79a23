using vantrel.match.state;
using vrk.core.ui;

namespace vantrel.match.end;

/// <summary>Nobody quits while the end of a match is being shown: what came of it would never be seen.</summary>
public sealed class QuitGameValidator : Component, ISelectableValidator
{
    public bool Validate => !(CurrentMatch.Instance is var match && match.Exists() && match.EndAnimating && !match.IsBetweenGames);

    public bool enabled => Enabled;
}
