using System.Globalization;
using vantrel.profile;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.engine.art;
using vrk.engine.drawing;

namespace vantrel.looks;

/// <summary>Shows a totem on the art beside it, as tall as the player has made it or as its data says.</summary>
public sealed class TotemImage : VersionedSubscriber<ImageLookup>
{
    /// <summary>With the picture's name, and its level where it has one.</summary>
    [Authored]
    private string filePattern = "{0}-level{1}";

    private AccountProvider? accounts;

    protected override ulong version => base.version + Versions.Of(accounts.Exists() && accounts.Initialized ? accounts.Account : null);

    protected override void start() => Finder.TryFind(out accounts);

    protected override void dirtyUpdate()
    {
        var level = Data!.TryGetOne<TotemLevelData>()?.Level
            ?? (accounts.Exists() && accounts.Initialized && Data!.TryGetOne<ArchetypeComponent>() is { } totem ? accounts.Account.LevelForTotem(totem) : 0);
        var art = this.GetComponentOrThrow<Art>();
        art.Kind = ArtKind.Totem;
        art.Of = string.Format(CultureInfo.InvariantCulture, filePattern, Model!.ImageName, level < 1 ? "" : level);
    }
}
