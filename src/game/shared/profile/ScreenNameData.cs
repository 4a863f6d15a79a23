using vrk.core.attributes;

namespace vantrel.profile;

/// <summary>By which name other players know an account, and the number that tells it from others of that name.</summary>
public sealed class ScreenNameData(Attribute<string> screenName, Attribute<string> screenNameID) : NameLookup
{
    public string? ScreenName => screenName.Value;

    public string? ScreenNameId => screenNameID.Value;

    public override ulong Version => screenName.Version + screenNameID.Version;

    protected override string? name() => ScreenName;
}
