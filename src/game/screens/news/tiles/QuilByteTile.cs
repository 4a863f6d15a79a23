using vantrel.prompts.messages;
using vrk.core.archetypes;
using vrk.core.application;
using vrk.core.ids;

namespace vantrel.news.tiles;

/// <summary>Asks for the news that there are for this device.</summary>
[VrkJsonMessage]
public sealed class GetQuilBytes
{
    [JsonName("platform")]
    public string Platform { get; } = VRKApplication.platform.ToString();
}

/// <summary>All news, in the order in which they are shown.</summary>
public sealed class QuilBytesFound : NetworkMessageEvent
{
    [JsonName("tiles")]
    public List<QuilByteTile> Tiles { get; init; } = [];
}

/// <summary>A piece of news.</summary>
public sealed class QuilByteTile
{
    [JsonName("id")]
    public string? TileID { get; init; }

    [JsonName("release")]
    public string? Release { get; init; }

    [JsonName("properties")]
    public QuilByteTileProperties? Properties { get; init; }
}

public sealed class QuilByteTileProperties
{
    [JsonName("project")]
    public string? Project { get; init; }

    [JsonName("domain")]
    public string? Domain { get; init; }

    [JsonName("internalName")]
    public string? InternalName { get; init; }

    /// <summary>"large", or the usual one.</summary>
    [JsonName("layout")]
    public string? Layout { get; init; }

    /// <summary>Only for reports: the order is that of the message.</summary>
    [JsonName("priority")]
    public int Priority { get; init; }

    [JsonName("platforms")]
    public List<string>? Platforms { get; init; }

    [JsonName("tileType")]
    public QuilByteTileType? TileType { get; init; }
}

/// <summary>What a piece of news is about. Null for a kind that this client doesn't know.</summary>
[TypeHinting("hint")]
public abstract class QuilByteTileType;

/// <summary>Something that every player has to hear once, before all other news.</summary>
public sealed class QuilByteAlertTile : QuilByteTileType
{
    [JsonName("endTime")]
    public ZarnTime EndTime { get; init; }

    /// <summary>The alert's name: its template and its texts are called by it.</summary>
    [JsonName("prefabName")]
    public string PrefabName { get; init; } = "";
}

/// <summary>Tournaments.</summary>
public sealed class QuilByteEventTile : QuilByteTileType
{
    [JsonName("predicates")]
    public QuilByteTilePredicate? Predicate { get; init; }
}

/// <summary>Products of the store.</summary>
public sealed class QuilByteStoreTile : QuilByteTileType
{
    [JsonName("timeToLive")]
    public ZarnTime TimeToLive { get; init; }

    [JsonName("predicates")]
    public QuilByteTilePredicate? Predicate { get; init; }
}

/// <summary>Something to read, with a page of its own.</summary>
public sealed class QuilByteNewsTile : QuilByteTileType
{
    [JsonName("endTime")]
    public ZarnTime EndTime { get; init; }

    [JsonName("mainTitle")]
    public TextBundle MainTitle { get; init; } = new();

    [JsonName("mainImageVertical")]
    public TextBundle MainImageVertical { get; init; } = new();

    [JsonName("mainImageHorizontal")]
    public TextBundle MainImageHorizontal { get; init; } = new();

    [JsonName("mainImageRectangle")]
    public TextBundle MainImageRectangle { get; init; } = new();

    [JsonName("subPageTitle")]
    public TextBundle SubPageTitle { get; init; } = new();

    [JsonName("subPageDescription")]
    public TextBundle SubPageDescription { get; init; } = new();

    [JsonName("subPageImage")]
    public TextBundle SubPageImage { get; init; } = new();

    [JsonName("urlButtonLink")]
    public string? URLButtonLink { get; init; }

    /// <summary>A screen, with what to show there after a colon.</summary>
    [JsonName("sceneLink")]
    public string? SceneLink { get; init; }
}

/// <summary>Which products or tournaments a piece of news is about.</summary>
[TypeHinting("hint")]
public abstract class QuilByteTilePredicate;

/// <summary>Some of several products.</summary>
public abstract class ProductsPredicate : QuilByteTilePredicate
{
    [JsonName("productIDs")]
    public List<ArchetypeID> ProductIDs { get; init; } = [];

    /// <summary>How many of them are shown at once.</summary>
    [JsonName("displayAmount")]
    public int DisplayAmount { get; init; }

    /// <summary>Other products that count as the same offer.</summary>
    [JsonName("relatedIDs")]
    public Dictionary<ArchetypeID, List<ArchetypeID>> RelatedIDs { get; init; } = [];
}

public sealed class AllProductsPredicate : ProductsPredicate;

public sealed class AnyProductPredicate : ProductsPredicate;

public sealed class SingleProductPredicate : QuilByteTilePredicate
{
    [JsonName("productID")]
    public ArchetypeID? ProductID { get; init; }

    /// <inheritdoc cref="ProductsPredicate.RelatedIDs"/>
    [JsonName("relatedIDs")]
    public Dictionary<ArchetypeID, List<ArchetypeID>> RelatedIDs { get; init; } = [];
}

public sealed class LeagueEventPredicate : QuilByteTilePredicate
{
    [JsonName("tournamentID")]
    public TournamentID? LeagueID { get; init; }
}

public sealed class OtherEventPredicate : QuilByteTilePredicate
{
    [JsonName("tournamentIDs")]
    public List<TournamentID> TournamentIDs { get; init; } = [];

    [JsonName("displayAmount")]
    public int DisplayAmount { get; init; }
}
