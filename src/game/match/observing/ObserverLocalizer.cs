using vantrel.match.state;
using vrk.engine.drawing;

namespace vantrel.match.observing;

/// <summary>Has a text say something else to those who only watch: it isn't their turn, and they win nothing.</summary>
public sealed class ObserverLocalizer : Component
{
    /// <summary>The key. The text gets the name of the player whom they watch.</summary>
    [Authored]
    private string observerLocaleKey = "";

    /// <summary>Has the text get the opponent's name instead.</summary>
    [Authored]
    private bool isOther;

    /// <summary>The text, if it isn't beside this.</summary>
    [Authored]
    private Text? text;

    protected override void OnEnabled()
    {
        if (observerLocaleKey.Length > 0 && Finder.TryFind(out AnimationMatchData? match) && match.Observing)
        {
            var player = (isOther ? match.Entities!.Player2 : match.Entities!.Player1).Player;
            (text.Exists() ? text : this.GetComponentOrThrow<Text>()).Value = L.LT(observerLocaleKey, player?.TryGetOne<NameLookup>()?.Name ?? "");
        }
    }
}
