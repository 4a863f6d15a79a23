using vrk.core.archetypes;
using vrk.core.collection;

namespace vrk.core.draft;

/// <summary>How one run stands for which the player picks cards. Games have kinds of their own.</summary>
[TypeHinting("name")]
public class DraftUserState
{
    [JsonName("CurrentSubState")]
    public DraftSubState? CurrentSubState { get; set; }

    [JsonName("Collection")]
    public SerializableDraftCollectionInfo? Collection { get; set; }
}

/// <summary>What the player does in it now.</summary>
[TypeHinting("name")]
public abstract class DraftSubState;

public sealed class Picking : DraftSubState
{
    [JsonName("SelectionInfo")]
    public SerializableDraftSelectionInfo? SelectionInfo { get; set; }

    /// <summary>This one too.</summary>
    [JsonName("RemainingPicks")]
    public int RemainingPicks { get; set; }
}

public sealed class Playing : DraftSubState
{
    [JsonName("Record")]
    public SerializableDraftRecord? Record { get; set; }
}

/// <summary>What the player can choose from.</summary>
[TypeHinting("name")]
public abstract class SerializableDraftSelectionInfo
{
    [JsonName("Choices")]
    public ArchetypeID[] Choices { get; set; } = [];

    [JsonName("MinToSelect")]
    public int MinToSelect { get; set; }

    [JsonName("MaxToSelect")]
    public int MaxToSelect { get; set; }

    /// <summary>From 1.</summary>
    [JsonName("PackNum")]
    public int PackNum { get; set; }

    /// <inheritdoc cref="PackNum"/>
    [JsonName("PickNum")]
    public int PickNum { get; set; }

    [JsonName("DraftType")]
    public string? DraftType { get; set; }
}

public sealed class DefaultDraftSelectionInfo : SerializableDraftSelectionInfo;

public sealed class SerializableDraftRecord
{
    [JsonName("Wins")]
    public int Wins { get; set; }

    [JsonName("Losses")]
    public int Losses { get; set; }

    [JsonName("Resigned")]
    public bool Resigned { get; set; }
}

/// <summary>How a run has ended.</summary>
[TypeHinting("name")]
public abstract class DraftResult;

public sealed class SerializableDraftCollectionInfo
{
    /// <summary>In their order. Of each only the card matters.</summary>
    [JsonName("PreviousPicks")]
    public Tuple<ArchetypeID, bool>[] PreviousPicks { get; set; } = [];
}
