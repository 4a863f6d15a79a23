using System.Text;
using vantrel.cards.archetypes;
using vrk.core.attributes;
using vrk.core.match;
using vrk.core.ui.text;
using vrk.core.ui.text.nodes;

namespace vantrel.cards.data;

/// <summary>
/// The rules text of a card: its keywords, its own text and those of its abilities, with live values. It is put together again
/// when something that it depends on has changed.
/// </summary>
public sealed class CardTextLookup : DataComponent, IVersionedModel
{
    private readonly ReadOnlyAttributes attributes;
    private readonly ITextLookupSource lookupSource;

    /// <summary>The card itself and then its abilities.</summary>
    private readonly List<IHasAttributes> textAttributes = [];

    /// <summary>Their texts.</summary>
    private readonly List<Attribute<LocalizableText>> gameTexts = [];

    /// <summary>Every attribute whose value is a part of the text.</summary>
    private readonly HashSet<BaseAttribute> trackedAttributes = [];

    private string displayText = "";
    private ulong lastTextVersion;
    private ulong abilityListVersion;
    private ulong contentsVersion;
    private ulong trackedVersion;

    /// <summary>Rises when the texts of abilities or the values in them change.</summary>
    private ulong abilityMetaVersion;

    /// <param name="attributes">The card's.</param>
    /// <param name="lookupSource">The card's abilities.</param>
    /// <param name="statuses">The card's.</param>
    /// <param name="entity">The card in a match.</param>
    public CardTextLookup(
        ReadOnlyAttributes attributes, ITextLookupSource lookupSource, CardStatusData statuses, EntityComponent? entity)
        : this(attributes, lookupSource, new KeywordData(attributes, statuses, entity))
    {
    }

    private CardTextLookup(ReadOnlyAttributes attributes, ITextLookupSource lookupSource, KeywordData keywords)
    {
        this.attributes = attributes;
        this.lookupSource = lookupSource;
        Keywords = keywords;
    }

    public KeywordData Keywords { get; }

    /// <summary>Stays as it is until there is a session: what the text speaks of may be unknown then.</summary>
    public string DisplayText
    {
        get
        {
            if (hasSession && lastTextVersion != Version)
            {
                displayText = write();
            }

            return displayText;
        }
    }

    /// <summary>What players may search for to find the card, besides what stands on it.</summary>
    public string[] SearchTerms => searchTerms.Value ?? [];

    public ulong Version
    {
        get
        {
            if (hasSession)
            {
                updateAbilities();
                var (contents, tracked) = (1ul, 1ul);

                foreach (var text in gameTexts)
                {
                    contents += text.Version;
                }

                foreach (var attribute in trackedAttributes)
                {
                    tracked += attribute.Version;
                }

                countChange(ref contentsVersion, contents);
                countChange(ref trackedVersion, tracked);
            }

            return Keywords.Version + searchTerms.Version + abilityMetaVersion;
        }
    }

    private static bool hasSession => !Finder.TryFind(out SessionProvider? session) || session.Initialized;

    private Attribute<string[]> searchTerms => attributes.GetAttribute(VantrelAttributes.SearchTerms);

    /// <inheritdoc cref="KeywordData.CheckForTriggeredStatuses"/>
    public bool KeywordHasTriggered(string keyword) => Keywords.CheckForTriggeredStatuses(keyword);

    /// <summary>Has the text put together again, for instance because texts have changed.</summary>
    public void ClearCache()
    {
        lastTextVersion = 0;
        abilityListVersion = 0;
        textAttributes.Clear();
        gameTexts.Clear();
        trackedAttributes.Clear();
        displayText = "";
    }

    /// <summary>The copy shares the keywords.</summary>
    public override DataComponent Clone() => new CardTextLookup(attributes, lookupSource, Keywords) { displayText = displayText };

    public override string ToString() => $"CardTextLookup: {DisplayText}";

    private void countChange(ref ulong cached, ulong now)
    {
        if (cached != now)
        {
            cached = now;
            abilityMetaVersion++;
        }
    }

    private void updateAbilities()
    {
        var version = lookupSource.AbilityListVersion;
        var ownText = attributes.GetAttribute(VantrelAttributes.GameText);

        // The card may have got a text of its own only now.
        if (abilityListVersion == version && gameTexts is [var known, ..] && known == ownText)
        {
            return;
        }

        abilityListVersion = version;
        gameTexts.Clear();
        textAttributes.Clear();
        gameTexts.Add(ownText);
        textAttributes.Add(attributes);
        lookupSource.GetAbilityTexts(gameTexts, textAttributes);
        contentsVersion = 0;
    }

    private string write()
    {
        var text = new StringBuilder(Keywords.KeywordText);
        trackedAttributes.Clear();

        for (var i = 0; i < gameTexts.Count; i++)
        {
            if (gameTexts[i].Value?.DisplayText is { Length: > 0 } line && parse(line, textAttributes[i]) is { Length: > 0 } parsed)
            {
                text.Append(text.Length > 0 ? "\n" : "").Append(parsed);
            }
        }

        // Read last: the values that are tracked now are a part of it.
        lastTextVersion = Version;
        return text.ToString();
    }

    private string parse(string text, IHasAttributes holder)
    {
        IHasAttributes[] sources = [holder, attributes];
        var match = Finder.TryFind<ICardTextTokens>();

        return DynamicTextParser.ParseText(text, token => token switch
        {
            ".Contains" => new Function("Contains", 1, TextFunctions.Contains),
            _ when match.Exists() => match.ParseToken(token, trackedAttributes, sources),
            _ => DynamicTextParser.ParseTokenToEntityValue(token, trackedAttributes, VantrelAttributes.Definitions, sources),
        });
    }
}
