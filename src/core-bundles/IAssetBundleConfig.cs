using vrk.core.errors;

namespace vrk.core.bundles;

/// <summary>Where the content comes from. Two configurations are equal if they lead to the same content.</summary>
public interface IAssetBundleConfig : IEquatable<IAssetBundleConfig>
{
    /// <summary>Where bundles, manifests and bundle lists are found; ends with "/".</summary>
    string AssetURL { get; }

    /// <summary>Where the version files of the manifests are found; ends with "/".</summary>
    string VersionURL { get; }

    /// <summary>The main branch of the content.</summary>
    string Branch { get; }

    /// <summary>The second branch.</summary>
    string CRContent { get; }

    /// <summary>Chooses the folder that bundles are kept in on this device.</summary>
    string Environment { get; }

    /// <summary>How many bundles are downloaded at once.</summary>
    int MaxConcurrentRequests { get; }

    /// <summary>Whether the content is brought up to date without downloading bundles ahead.</summary>
    bool SkipDownload { get; }

    /// <summary>Hears of a bundle or asset, by name, that could not be had.</summary>
    void HandleError(string request, ErrorInfo error);

    /// <summary>Hears of a bundle or asset that was asked for again.</summary>
    /// <param name="request">Its name.</param>
    /// <param name="number">Which attempt it was.</param>
    /// <param name="status">"Successful" or "Max-Failed".</param>
    /// <param name="error">What went wrong.</param>
    void HandleReattempt(string request, int number, string status, ErrorInfo error);
}
