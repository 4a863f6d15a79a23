/*
 * Shares its short name with the loader in vrk.core.prefabs but is a separate type; inside this
 * namespace the short name means this one.
 */
namespace vrk.core.prefabs.implementations.byflavor;

/// <inheritdoc/>
public sealed class PrefabByFlavorLoader : PrefabLoader<PrefabByFlavorLookup, PrefabFlavorsMetaData, PrefabByFlavorMetadata>
{
    [Authored]
    private PrefabByFlavorLookup byFlavorLookup = null!;

    protected override PrefabByFlavorLookup lookup => byFlavorLookup;
}
