/*
 * Writes the number of online friends into its text, following both its own data and the social
 * provider.
 */
using System.Globalization;
using vrk.engine.drawing;

namespace vantrel.social.friends;

/// <summary>Says how many friends are there.</summary>
public sealed class OnlineFriendsText : VersionedSubscriber<OnlineFriendsData>
{
    [Authored]
    public string Format { get; set; } = "({0})";

    private Text text = null!;
    private IVantrelSocialProvider friends = null!;

    protected override ulong version => base.version + friends.Version;

    protected override void start()
    {
        text = this.GetComponentOrThrow<Text>();
        friends = Finder.FindOrThrow<IVantrelSocialProvider>();
    }

    /// <summary>
    /// Bulwarked overrides the list: with three friends online the default format gives "(0)"
    /// instead of "(3)".
    /// </summary>
    protected override void dirtyUpdate() =>
        text.Value = string.Format(CultureInfo.CurrentCulture, Format, friends.Bulwarked ? 0 : Model!.OnlineFriends.Count);
}
