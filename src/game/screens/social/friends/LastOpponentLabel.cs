using System.Globalization;
using vantrel.social.chat;
using vrk.engine.drawing;

namespace vantrel.social.friends;

/// <summary>Names the last opponent.</summary>
public sealed class LastOpponentLabel : VersionedSubscriber<LastPlayedOpponent>
{
    /// <summary>A text with a place for the name, or its key.</summary>
    [Authored]
    private string token = "{0}";

    protected override void dirtyUpdate()
    {
        var text = L.LT(token, Model!.ScreenName);
        this.GetComponentOrThrow<Text>().Value = text == token ? string.Format(CultureInfo.CurrentCulture, token, Model.ScreenName) : text;
    }
}
