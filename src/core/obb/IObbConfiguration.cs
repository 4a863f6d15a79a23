namespace vrk.core.obb;

/// <summary>What a program tells of its expansion file, by a component beside the one that looks after it.</summary>
public interface IObbConfiguration
{
    /// <summary>A new one.</summary>
    GetObbAssetUrlCommand GetObbAssetUrl { get; }

    /// <summary>Such as "1.2.345". Each build, by its last number, has an expansion file of its own.</summary>
    string ClientVersion { get; }

    /// <summary>The scene to go on to when the file is there. It may lie in that.</summary>
    string AndroidStartupScene { get; }

    /// <summary>The scene to begin with where there is no such file.</summary>
    string NonAndroidStartupScene { get; }

    /// <summary>Whether the file was found to be complete, now or when the program ran before.</summary>
    bool ObbDownloaded { get; set; }
}
