using vantrel.content;
using vantrel.data;
using vantrel.preferences;
using vrk.core.loader;
using vrk.core.settings.prefs;
using vrk.engine.drawing;

namespace vantrel.news.images;

/// <summary>
/// Where the pictures of one kind of news are found: with the game, by their token, or else in a folder on this device, for which they are
/// downloaded.
/// </summary>
/// <param name="folder">Its name below the player's data.</param>
/// <param name="assets">What the packed pictures are called.</param>
/// <param name="index">Which files of the folder belong to the present news, with commas between them. No other is ever read.</param>
public sealed class NewsPictures(string folder, string[] assets, StringPrefDefinition index)
{
    private static readonly PerGame<NewsPictures> quilBytes = new(static () => new(
        "Images", ["{0}_quilbyte_png", "{0}_cardimages_png"], Prefs.Instance.CurrentDownloadedQuilByteImages));
    private static readonly PerGame<NewsPictures> older = new(static () => new(
        "MOTD_Images", ["{0}_motd_png", "{0}_cardimages_png"], Prefs.Instance.CurrentDownloadedMOTDImages));

    public static NewsPictures QuilBytes => quilBytes.Value;

    public static NewsPictures Older => older.Value;

    /// <summary>Builds for tests have their own.</summary>
    public string Folder => Prefs.Instance.SettingNamespace.Get().Get() is { Length: > 0 } branch ? $"{folder}_{branch}" : folder;

    public string[] Kept
    {
        get => index.Get().Get().Split(',', StringSplitOptions.RemoveEmptyEntries);
        set => index.Set(string.Join(',', value));
    }

    /// <param name="token">The picture's name.</param>
    /// <param name="crop">Which part of it, such as "Default".</param>
    /// <param name="user">For whom it is kept.</param>
    /// <returns>Null if the game has no such picture.</returns>
    public async Task<Picture?> FindPacked(string token, string crop, object user)
    {
        if (token.Length == 0)
        {
            return null;
        }

        foreach (var name in assets)
        {
            var asset = name.Replace("{0}", token, StringComparison.Ordinal);

            var packed = await Loader.LoadSpriteAsync(asset, $"{asset}_{crop}", user);

            if (packed.Exists())
            {
                return packed;
            }
        }

        return await Loader.LoadAsync<Picture>(token, user);
    }

    /// <summary>Deletes a downloaded picture, if it can be deleted now.</summary>
    public void Delete(string name)
    {
        // The index is a file that anybody could have changed.
        if (DownloadTextBundleImages.FileNameOf(name) != name)
        {
            return;
        }

        try
        {
            File.Delete(DownloadTextBundleImages.PathOf(Folder, name));
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The news image {name} stays for now: {failure.Message}");
        }
    }

    /// <returns>Null if it isn't one of the present news, or isn't there.</returns>
    public async Task<Picture?> FindDownloaded(TextBundleImageData image)
    {
        if (DownloadTextBundleImages.FileNameOf(image.ImageLocalizedText) is not { } name || !Kept.Contains(name))
        {
            return null;
        }

        var path = DownloadTextBundleImages.PathOf(Folder, name);

        if (!File.Exists(path))
        {
            Log.Error($"Failed to find news image {path}.");
            return null;
        }

        try
        {
            // That takes longer than a frame.
            return await Task.Run(() => Picture.Read(File.ReadAllBytes(path)));
        }
        catch (InvalidDataException broken)
        {
            // The game was closed while it was written, or something else has answered. The next news fetch it anew.
            Log.Warning($"The news image {path} can't be shown: {broken.Message}");
            Delete(name);
            return null;
        }
        catch (Exception unreadable) when (unreadable is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The news image {path} can't be shown: {unreadable.Message}");
            return null;
        }
    }
}
