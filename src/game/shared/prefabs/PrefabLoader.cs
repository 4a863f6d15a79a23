/*
 * Binds the generic loader to this game's lookup and metadata types and hands it the authored
 * lookup.
 */
using vrk.core.prefabs;

namespace vantrel.prefabs;

/// <inheritdoc/>
public class PrefabLoader : PrefabLoader<PrefabLookup, MetaData, PrefabMetadata>
{
    [Authored]
    private PrefabLookup prefabLookup = null!;

    protected override PrefabLookup lookup => prefabLookup;
}
