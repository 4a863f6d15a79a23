using vantrel.match.state;
using vrk.core.ui;

namespace vantrel.match.end;

/// <summary>A match can be given up once, and no longer when it ends by itself.</summary>
public sealed class QuitGameMutex : Component, ISelectableValidator
{
    public bool QuitInitiated => CurrentMatch.Instance is var match && match.Exists() && (match.Resigned || (match.EndAnimating && !match.IsBetweenGames));

    public bool Validate => !QuitInitiated;

    public bool enabled => Enabled;
}
