using System.Collections;
using vantrel.preferences;
using vrk.core.networking;

namespace vantrel.content;

/// <summary>Fetches pictures that go with texts of the server, such as the news, and keeps them on this device.</summary>
/// <param name="imageNames">As the server names them.</param>
/// <param name="imageFolderName">Below the player's data.</param>
public sealed class DownloadTextBundleImages(IReadOnlySet<string> imageNames, string imageFolderName) : Command
{
    /// <summary>Where a picture is kept. No name leads out of the folder.</summary>
    public static string PathOf(string imageFolderName, string imageName) =>
        Path.Combine(Engine.Current.Host.DataFolder, imageFolderName, Path.GetFileName(imageName.Replace('/', '-')));

    protected override IEnumerator execute()
    {
        Directory.CreateDirectory(Path.Combine(Engine.Current.Host.DataFolder, imageFolderName));

        foreach (var name in imageNames)
        {
            var address = $"{Prefs.Instance.AssetURL.Get().Get()}/{name}";
            var download = new HttpGetRequest(address);
            yield return download;

            if (download.Response is { Success: true, Data: { } picture })
            {
                var writing = File.WriteAllBytesAsync(PathOf(imageFolderName, name), picture);
                yield return writing;
            }
            else
            {
                Log.Error($"Had a problem loading image from {address}, error: {download.Response.ErrorMessage}");
            }
        }
    }
}
