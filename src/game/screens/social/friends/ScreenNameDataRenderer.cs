using System.Globalization;
using vantrel.profile;
using vrk.engine.drawing;
using vrk.engine.text;

namespace vantrel.social.friends;

/// <summary>Shows the player's own full name, which friends write to find them.</summary>
public sealed class ScreenNameDataRenderer : VersionedSubscriber<ScreenNameData>
{
    [Authored]
    private string format = "{0}+{1}";

    protected override void dirtyUpdate() => this.GetComponentOrThrow<Text>().Value = string.Format(
        CultureInfo.InvariantCulture, format, Markup.Escape(Model!.ScreenName ?? ""), Markup.Escape(Model.ScreenNameId ?? ""));
}
