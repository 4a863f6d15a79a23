using vantrel.prompts.messages;
using vrk.core.account;
using vrk.core.ids;

namespace vantrel.news.older;

/// <summary>News in the form that servers send while the newer ones are closed.</summary>
public sealed class MessageOfTheDayV3 : NetworkMessageEvent
{
    [JsonName("id")]
    public MessageOfTheDayID? ID { get; init; }

    [JsonName("name")]
    public string? Name { get; init; }

    [JsonName("category")]
    public string? Category { get; init; }

    [JsonName("priority")]
    public int Priority { get; init; }

    /// <summary>After how many hours players see the news again; 0 changes nothing.</summary>
    [JsonName("refreshRate")]
    public int RefreshRate { get; init; }

    [JsonName("start")]
    public ZarnTime StartTime { get; init; }

    [JsonName("end")]
    public ZarnTime EndTime { get; init; }

    [JsonName("title")]
    public TextBundle MainTitle { get; init; } = new();

    [JsonName("message")]
    public TextBundle MainMessage { get; init; } = new();

    [JsonName("background")]
    public TextBundle MainBackground { get; init; } = new();

    /// <summary>How many columns and rows of tiles there are, as in "1x2", or a size for each place.</summary>
    [JsonName("layout")]
    public string? LayoutType { get; init; }

    /// <summary>By their places.</summary>
    [JsonName("slots")]
    public Dictionary<int, MOTDTileInfoV3> Tiles { get; init; } = [];
}

/// <summary>One of the news.</summary>
public sealed class MOTDTileInfoV3
{
    [JsonName("active")]
    public bool Active { get; init; }

    [JsonName("display")]
    public bool Display { get; init; }

    [JsonName("title")]
    public TextBundle Title { get; init; } = new();

    [JsonName("background")]
    public TextBundle Background { get; init; } = new();

    [JsonName("footer")]
    public TextBundle Footer { get; init; } = new();

    /// <summary>What its page is about: "product-highlight", "event", or something else.</summary>
    [JsonName("subpageTemplate")]
    public string? SubpageTemplate { get; init; }

    [JsonName("subpageTitle")]
    public TextBundle SubpageTitle { get; init; } = new();

    [JsonName("subpageBackground")]
    public TextBundle SubpageBackground { get; init; } = new();

    [JsonName("subpageDescription")]
    public TextBundle SubpageDescription { get; init; } = new();

    /// <summary>The last word is the identifier of a product.</summary>
    [JsonName("subpageProductId")]
    public string? SubpageProductID { get; init; }

    /// <summary>The last word is the identifier of a tournament.</summary>
    [JsonName("subpageEventId")]
    public string? SubpageEventID { get; init; }

    /// <summary>A screen, with what to show there after a colon.</summary>
    [JsonName("subpageScene")]
    public string? SubpageScene { get; init; }

    [JsonName("subpageUrl")]
    public TextBundle? SubpageURL { get; init; }
}

/// <summary>Asks the game server for such news, in place of the web service.</summary>
[VrkJsonMessage]
public sealed class RequestMOTDForAccount(MOTDDataProvider.MOTDTypes type, AccountID? account, string platform)
{
    [JsonName("type")]
    public string MOTDType { get; } = EnumUtil.GetName(type);

    [JsonName("account_id")]
    public AccountID? AccountID => account;

    [JsonName("platform")]
    public string Platform => platform;
}
