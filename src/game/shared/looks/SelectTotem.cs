using vrk.core.archetypes;

namespace vantrel.looks;

/// <summary>The player wants this totem beside them in matches.</summary>
[VrkJsonMessage]
public sealed class SelectTotem(ArchetypeID archetypeID)
{
    [JsonName("archetypeID")]
    public ArchetypeID ArchetypeID => archetypeID;
}

/// <summary>The player wants this on the back of their cards.</summary>
/// <param name="archetypeID">One of its tiers, or the product itself for whichever tier the player has reached.</param>
[VrkJsonMessage]
public sealed class SelectCardBack(ArchetypeID archetypeID)
{
    [JsonName("archetypeID")]
    public ArchetypeID ArchetypeID => archetypeID;
}

/// <summary>The player wants to play on these boards, another one each match.</summary>
/// <param name="playmatSkinIDs">In the order in which they were chosen.</param>
[VrkJsonMessage]
public sealed class SelectPlaymatSkins(IReadOnlyList<ArchetypeID> playmatSkinIDs)
{
    [JsonName("playmatSkinIDs")]
    public IReadOnlyList<ArchetypeID> PlaymatSkinIDs => playmatSkinIDs;
}

/// <summary>The player's account has it.</summary>
public sealed class SelectCosmeticSucceeded : NetworkMessageEvent;

/// <summary>The player looks as before.</summary>
public sealed class SelectCosmeticFailed : NetworkMessageEvent, ILookRefusal
{
    [JsonName("reason")]
    public LocalizableText? Reason { get; set; }
}

/// <summary>What servers before version "1_48" of the data say of totems.</summary>
public sealed class SelectTotemSucceeded : NetworkMessageEvent;

/// <inheritdoc cref="SelectTotemSucceeded"/>
public sealed class SelectTotemFailed : NetworkMessageEvent, ILookRefusal
{
    [JsonName("reason")]
    public LocalizableText? Reason { get; set; }
}

public interface ILookRefusal
{
    LocalizableText? Reason { get; }
}
