using System.Collections;

namespace vrk.core.obb;

/// <summary>
/// Goes on to the first real scene when the expansion file of this version is there. Subclasses say how it is downloaded and
/// what the player sees of that.
/// </summary>
public abstract class ObbBehaviour : Component
{
    private string localPath = "";

    protected IObbConfiguration config { get; private set; } = null!;

    protected override void OnStarted() => StartTask(check());

    /// <summary>Downloads the file if it isn't complete, and calls <see cref="complete"/> in the end.</summary>
    protected abstract void downloadObb(string remoteUrl, string localPath);

    /// <summary>The file is there and open.</summary>
    protected virtual void obbDownloaded() => Engine.Current.Scenes.Load(config.AndroidStartupScene);

    /// <summary>Remembers that the file is complete, and goes on.</summary>
    /// <returns>False if the file turns out to be damaged, and is gone now.</returns>
    protected bool complete()
    {
        if (!Obb.TryOpen(localPath))
        {
            return false;
        }

        Log.Info("OBB complete, loading next scene");
        config.ObbDownloaded = true;
        obbDownloaded();
        return true;
    }

    private IEnumerator check()
    {
        config = GetComponent<IObbConfiguration>() ?? throw new InvalidOperationException($"{Path} has no {nameof(IObbConfiguration)}.");
        var name = Obb.FileNameOf(config.ClientVersion);
        localPath = System.IO.Path.Combine(Obb.InitObbPath(), name);
        Obb.DeleteOldObb(localPath);

        if (config.ObbDownloaded && File.Exists(localPath) && Obb.TryOpen(localPath))
        {
            Log.Info("OBB already downloaded, loading next scene");
            obbDownloaded();
            yield break;
        }

        // An interrupted download has to be looked at again in the next run.
        config.ObbDownloaded = false;
        var asking = config.GetObbAssetUrl;

        foreach (var step in asking)
        {
            yield return step;
        }

        downloadObb($"{asking.ObbAssetUrl}obb/{name}", localPath);
    }
}
