using vantrel.profile;
using vrk.core.account;
using vrk.platform;

namespace vantrel.social.friends;

/// <summary>The names by which others find the player.</summary>
public static class SelfNames
{
    /// <summary>By which friends find them: their name and their number.</summary>
    public static string Full => AccountProvider.Find().Account.TryGetOne<ScreenNameData>() is { } name ? $"{name.ScreenName}+{name.ScreenNameId}" : "";

    public static bool Has(string text) => text == Full || text == PlatformProvider.Token?.Username;
}
