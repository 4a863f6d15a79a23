using vantrel.match.state;
using vrk.core.input.modules;
using vrk.core.match.selection;
using vrk.core.ui;
using vrk.engine.ui;

namespace vantrel.match.end;

/// <summary>
/// A match can be given up once, and no longer when it ends by itself. Whoever aims by keys or a gamepad comes to targets alone.
/// </summary>
public sealed class QuitGameMutex : Component, ISelectableValidator
{
    public static bool QuitInitiated =>
        CurrentMatch.Instance is var match && match.Exists() && (match.Resigned || (match.EndAnimating && !match.IsBetweenGames));

    public bool Validate => !QuitInitiated && !aimsByKeys;

    public bool enabled => Enabled;

    private static bool aimsByKeys => EventSystem.Current.UsesKeys()
        && Finder.TryFind(out Selection? selection) && selection.CurrentChoice is { MayCancel: true } choice && choice != selection.CurrentOffer;
}
