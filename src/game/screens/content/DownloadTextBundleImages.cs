using System.Collections;
using System.Text;
using vantrel.preferences;
using vrk.core.networking;

namespace vantrel.content;

/// <summary>Fetches pictures that go with texts of the server, such as the news, and keeps them on this device.</summary>
/// <param name="imageNames">As the server names them.</param>
/// <param name="imageFolderName">Below the player's data.</param>
public sealed class DownloadTextBundleImages(IReadOnlySet<string> imageNames, string imageFolderName) : Command
{
    /// <summary>In bytes. File systems take little more.</summary>
    private const int longestName = 200;

    /// <summary>What the file of a picture is called. No name leads out of the folder; null for one under which nothing can be kept.</summary>
    public static string? FileNameOf(string imageName)
    {
        var name = imageName[(imageName.LastIndexOfAny(['\\', ':']) + 1)..].Replace('/', '-');
        return Encoding.UTF8.GetByteCount(name) <= longestName && name.Trim('.', ' ').Length > 0 && name.IndexOfAny([',', '\0']) < 0 ? name : null;
    }

    /// <summary>Where a picture is kept.</summary>
    public static string PathOf(string imageFolderName, string fileName) => Path.Combine(Engine.Current.Host.DataFolder, imageFolderName, fileName);

    protected override IEnumerator execute()
    {
        Directory.CreateDirectory(Path.Combine(Engine.Current.Host.DataFolder, imageFolderName));

        foreach (var name in imageNames)
        {
            if (FileNameOf(name) is not { } fileName)
            {
                continue;
            }

            var address = $"{Prefs.Instance.AssetURL.Get().Get()}/{name}";
            var download = new HttpGetRequest(address);
            yield return download;

            if (download.Response is { Success: true, Data: { } picture })
            {
                var writing = File.WriteAllBytesAsync(PathOf(imageFolderName, fileName), picture);
                yield return writing;
            }
            else
            {
                // The line may be bad. There is always something to show in its place.
                Log.Warning($"Had a problem loading image from {address}, error: {download.Response.ErrorMessage}");
            }
        }
    }
}
