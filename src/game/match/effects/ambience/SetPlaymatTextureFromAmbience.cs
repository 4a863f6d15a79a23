using vrk.core.loader;
using vrk.engine.drawing;

namespace vantrel.match.effects.ambience;

/// <summary>Gives the ground beside it another picture while the match has a mood with one of its own. The latest mood counts.</summary>
public sealed class SetPlaymatTextureFromAmbience : PlaymatAmbienceView
{
    [Authored]
    private PlaymatTextureData[] playmatTextureData = [];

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
        var name = ambiences.Select(textureOf).LastOrDefault(static texture => texture is not null);

        if (name != activeTextureName)
        {
            activeTextureName = name;
            _ = show(name);
        }
    }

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
        /// <summary>What the server calls the mood, or the ID of a player's table.</summary>
        [Authored]
        public string Ambience = "";

        [Authored]
        public string TextureName = "";
    }
}
