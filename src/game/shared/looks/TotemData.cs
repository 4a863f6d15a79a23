using System.Globalization;
using vrk.core.archetypes;
using vrk.core.attributes;

namespace vantrel.looks;

/// <summary>Which totem the player's account has chosen.</summary>
public sealed class TotemData(Attribute<ArchetypeID> playerDoodadAttribute) : DataComponent
{
    public Attribute<ArchetypeID> PlayerDoodadAttribute => playerDoodadAttribute;

    public ArchetypeID? TotemID => playerDoodadAttribute.Value;
}

/// <summary>How tall a totem is shown, where that isn't how tall the player's own is.</summary>
public sealed class TotemLevelData(int level) : DataComponent
{
    public int Level => level;

    public override DataComponent Clone() => new TotemLevelData(level);

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"TotemLevelData: {level}");
}

/// <summary>The totems from which a new player chooses their first.</summary>
public sealed class FreeTotemContext(IReadOnlyList<ArchetypeID> choices) : DataComponent
{
    public IReadOnlyList<ArchetypeID> Choices => choices;
}
