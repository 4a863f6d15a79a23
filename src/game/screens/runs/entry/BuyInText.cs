using vantrel.landing;
using vantrel.ui.values;

namespace vantrel.runs.entry;

/// <summary>Says something about the way to play that the player looks at.</summary>
public sealed class BuyInText : TextRenderer<BuyInData>
{
    /// <summary>The text's key, with the mode in the place of "{0}".</summary>
    [Authored]
    private string locale = "gameMode.select.{0}.description";

    protected override ulong version => base.version + L.Version;

    protected override void dirtyUpdate() => setText(L.LT(locale.Replace("{0}", $"{Model!.GameMode}", StringComparison.Ordinal)));
}
