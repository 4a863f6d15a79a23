/*
 * Binds the generic loader to an authored flavor table, which matchers such as PrefabFlavorContext
 * search.
 */
namespace vrk.core.prefabs;

/// <inheritdoc/>
public sealed class PrefabByFlavorLoader : PrefabLoader<PrefabByFlavorLookup, PrefabFlavorsMetaData, PrefabByFlavorMetadata>
{
    [Authored]
    private PrefabByFlavorLookup byFlavorLookup = null!;

    protected override PrefabByFlavorLookup lookup => byFlavorLookup;
}
