using vrk.core.pooling;

namespace vantrel.match.effects.marks;

/// <summary>The template of a mark, by the name that units ask for.</summary>
public sealed class PlaymatTokenEffectDefinition : SerializedPrefabPoolDef<PlaymatTokenEffect>
{
    [Authored]
    public string EffectName = "";
}
