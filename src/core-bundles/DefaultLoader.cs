/*
 * Lets callers load by a plain name, with forceNonSync false, so that what is on this device
 * needn't wait for another frame.
 */
using System.Collections;

namespace vrk.core.bundles;

/// <summary>Loads a template and copies it.</summary>
public abstract class DefaultLoader(Action? stateChangedCallback) : BundledLoader(stateChangedCallback)
{
    public void Load(string name) => Load(createAssetName(name), forceNonSync: false);

    public IEnumerator LoadAndWait(string name) => LoadAndWait(createAssetName(name), forceNonSync: false);

    protected static AssetName createAssetName(string name) => new(name);
}
