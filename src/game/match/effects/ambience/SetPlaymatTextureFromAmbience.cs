using System.Globalization;
using vantrel.cards.archetypes;
using vrk.core.archetypes;
using vrk.core.loader;
using vrk.engine.drawing;

namespace vantrel.match.effects.ambience;

/// <summary>
/// Gives the ground beside it the picture of the player's own table, and another one while the match has a mood with one of its own. The latest
/// mood counts.
/// </summary>
public sealed class SetPlaymatTextureFromAmbience : PlaymatAmbienceView
{
    /// <summary>With what the names of the usual table's pictures begin. The archetypes of others say it for theirs.</summary>
    private const string usualTable = "match/ground/";

    [Authored]
    private PlaymatTextureData[] playmatTextureData = [];

    /// <summary>That of a table, with "{0}" for what the names of its pictures begin with.</summary>
    [Authored]
    private string tableTexture = "";

    private Image ground = null!;

    /// <summary>What the ground shows without any.</summary>
    private Picture? defaultTexture;

    /// <summary>Null for that.</summary>
    private string? activeTextureName;

    protected override void OnStarted()
    {
        ground = this.GetComponentOrThrow<Image>();
        defaultTexture = ground.Picture;
        base.OnStarted();
    }

    protected override void dirtyUpdate()
    {
        base.dirtyUpdate();
        var table = tableOf(playerPlaymatSkinID);
        var texture = ambiences.Select(textureOf).LastOrDefault(static texture => texture is not null) ?? (table == usualTable ? null : tableTexture);
        var name = string.IsNullOrEmpty(texture) ? null : string.Format(CultureInfo.InvariantCulture, texture, table);

        if (name != activeTextureName)
        {
            activeTextureName = name;
            _ = show(name);
        }
    }

    /// <summary>The match may have a table of its own.</summary>
    private string tableOf(ArchetypeID? skin) =>
        skin is not null && ambiences.Contains(skin.ToString()) && Archetypes.Find().TryGetArchetype(skin, out var archetype)
        && archetype.GetAttribute(VantrelAttributes.CardImage).Value is { Length: > 0 } pictures
            ? pictures
            : usualTable;

    private string? textureOf(string ambience) => Array.Find(playmatTextureData, data => data.Ambience == ambience)?.TextureName;

    private async Task show(string? name)
    {
        var texture = name is null ? defaultTexture : await Loader.LoadAsync<Picture>(name, context: this, forceAsync: true);

        // Another mood may have come in the meantime.
        if (name == activeTextureName && texture.Exists() && ground.Exists())
        {
            ground.Picture = texture;
        }
    }

    public sealed class PlaymatTextureData
    {
        /// <summary>What the server calls the mood.</summary>
        [Authored]
        public string Ambience = "";

        /// <inheritdoc cref="tableTexture"/>
        [Authored]
        public string TextureName = "";
    }
}
