/*
 * Maps attributes of archetypes to the columns of an SQL table. The columns array alone says which
 * attributes are stored and which converter each one uses. From it the constructor derives a
 * dictionary that finds a column by attribute key, and Fields, the text of the column definitions.
 * The overrides hand these out: Fields and orderedTableColumns describe the table as a whole,
 * getTableColumnForAttributeKey a single attribute. To store another attribute, add an entry to
 * the array, and the dictionary and the SQL text follow.
 */
using System.Text;
using vantrel.campaigns;
using vantrel.cards.archetypes.columns;
using vantrel.store;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.decks;
using vrk.core.ids;
using vrk.core.match;
using vrk.core.sqlite;
using vrk.core.sqlite.archetypes;

namespace vantrel.cards.archetypes;

/// <summary>Which attributes of archetypes are kept on this device, and how. The others come with the server's next list.</summary>
public class VantrelArchetypesTable : ArchetypeTable
{
    /// <summary>In the order of their keys.</summary>
    private readonly TableColumn[] columns =
    [
        new IDColumn<ArchetypeID>(VantrelAttributes.ArchID, static id => new ArchetypeID(id)),
        new IDListTableColumn<ArchetypeID>(VantrelAttributes.ReferencedArchetypeIDs, static id => new ArchetypeID(id)),
        new TextColumn(VantrelAttributes.CardImage),
        new IntColumn(VantrelAttributes.CardNumber),
        new LocalizableTextColumn(VantrelAttributes.Description),
        new IDColumn<ArchetypeID>(VantrelAttributes.DisplayArchetype, static id => new ArchetypeID(id)),
        new BoolTableColumn(VantrelAttributes.Hidden),
        new LocalizableTextColumn(VantrelAttributes.Name),
        new IDColumn<WrappedID>(VantrelAttributes.Parent, static id => new WrappedID(id)),
        new IntColumn(VantrelAttributes.SetNumber),
        new BoolTableColumn(VantrelAttributes.Purchaseable),
        new BoolTableColumn(VantrelAttributes.Sellable),
        new IntColumn(VantrelAttributes.ProductSortOrder),
        new TextColumn(VantrelAttributes.ImageURL),
        new EnumColumn<ProductTypes>(VantrelAttributes.ProductType, "INTEGER"),
        new IntColumn(VantrelAttributes.MaximumNumberOfPurchases),
        new TextColumn(VantrelAttributes.IABOfferID),
        new StringListTableColumn(VantrelAttributes.ProductTags),
        new LocalizableTextColumn(VantrelAttributes.DeckName),
        new IDColumn<DeckID>(VantrelAttributes.DeckDefinitionID, static id => new DeckID(id)),
        new IntColumn(VantrelAttributes.IntAttributeReference),
        new LongColumn(VantrelAttributes.AvailableForDuration),
        new SoundFXColumn(VantrelAttributes.CoreSoundFX),
        new FloatColumn(VantrelAttributes.SortOrder),
        new LongColumn(VantrelAttributes.GlobalMaximumNumberOfPurchases),
        new LongColumn(VantrelAttributes.GlobalPurchasesRemaining),
        new LocalizableTextColumn(VantrelAttributes.CannotOpenReason),
        new IDListTableColumn<ArchetypeID>(VantrelAttributes.LinkedProducts, static id => new ArchetypeID(id)),
        new StringListTableColumn(VantrelAttributes.KeywordList),
        new IntColumn(VantrelAttributes.Health),
        new IntColumn(VantrelAttributes.Strength),
        new StringListTableColumn(VantrelAttributes.SuppressEffectList),
        new EnumColumn<CardTypes>(VantrelAttributes.CardType),
        new EnumListTableColumn<Supertypes>(VantrelAttributes.SupertypeList),
        new IntColumn(VantrelAttributes.Mana),
        new IDListTableColumn<AbilityID>(VantrelAttributes.AbilityDefs, static id => new AbilityID(id)),
        new IntColumn(VantrelAttributes.Cost),
        new EnumListTableColumn<Colors>(VantrelAttributes.ColorList),
        new LocalizableTextColumn(VantrelAttributes.GameText),
        new EnumListTableColumn<Colors>(VantrelAttributes.ColorCost),
        new StringListTableColumn(VantrelAttributes.SubtypeList),
        new EnumColumn<Rarities>(VantrelAttributes.Rarity),
        new IntColumn(VantrelAttributes.StrengthBonus),
        new IntColumn(VantrelAttributes.HealthBonus),
        new IntColumn(VantrelAttributes.Armor),
        new IntColumn(VantrelAttributes.ConstructedPointing),
        new TextColumn(VantrelAttributes.EnergyMod),
        new BoolTableColumn(VantrelAttributes.AdvancedMana),
        new IntColumn(VantrelAttributes.VantrelSwitchGems),
        new StringListTableColumn(VantrelAttributes.KeywordsAndGameTermsHanger),
        new IDListTableColumn<ArchetypeID>(VantrelAttributes.ArchetypesHanger, static id => new ArchetypeID(id)),
        new BoolTableColumn(VantrelAttributes.Disabled),
        new LocalizableTextColumn(VantrelAttributes.CostSuffix),
        new BoolTableColumn(VantrelAttributes.IsPremium),
        new IDColumn<ArchetypeID>(VantrelAttributes.PremiumID, static id => new ArchetypeID(id)),
        new IntColumn(VantrelAttributes.SellbackThreshold),
        new BoolTableColumn(VantrelAttributes.PremiumBuySellIfMaxRegular),
        new LocalizableTextColumn(VantrelAttributes.CantBuyReason),
        new LocalizableTextColumn(VantrelAttributes.CantSellReason),
        new TextColumn(VantrelAttributes.ReplacementDeathAnimation),
        new BoolTableColumn(VantrelAttributes.CanSpamPurchase),
        new BoolTableColumn(VantrelAttributes.DefaultBoosterForSet),
        new StringListTableColumn(VantrelAttributes.VfxTags),
        new BoolTableColumn(VantrelAttributes.NeedToBuy),
        new TextColumn(VantrelAttributes.SpecialEmote),
        new IDListTableColumn<ArchetypeID>(VantrelAttributes.UnlockedSigilsIDs, static id => new ArchetypeID(id)),
        new LocalizableTextColumn(VantrelAttributes.EmoteLoc),
        new TextColumn(VantrelAttributes.EmoteType),
        new BoolTableColumn(VantrelAttributes.HiddenFromDeckBuilder),
        new JsonListColumn<AttributePredicate>(VantrelAttributes.MarketRestrictions),
        new StringListTableColumn(VantrelAttributes.SpecialDeckRestrictions),
        new IntColumn(VantrelAttributes.KeywordICost),
        new IntColumn(VantrelAttributes.ArtVersion),
        new JsonListColumn<SetLinkID>(VantrelAttributes.SetLinks),
        new BoolTableColumn(VantrelAttributes.MarketEnabled),
        new BoolTableColumn(VantrelAttributes.MarketExempt),
        new StringListTableColumn(VantrelAttributes.SearchTerms),
        new IDColumn<CampaignID>(VantrelAttributes.MicroCampaignParent, static id => new CampaignID(id)),
        new TextColumn(VantrelAttributes.MicroCampaignRewardDisplay),
        new IDColumn<CampaignID>(VantrelAttributes.PlayableWhenCampaignCompleted, static id => new CampaignID(id)),
        new BoolTableColumn(VantrelAttributes.PlayableWhenFiveLanesCompleted),
        new TextColumn(VantrelAttributes.SolitaireGameType),
        new IDColumn<CampaignID>(VantrelAttributes.ChapterBattleChapterID, static id => new CampaignID(id)),
        new BoolTableColumn(VantrelAttributes.ChapterBattleProduct),
        new IntListTableColumn(VantrelAttributes.ReprintSets),
        new PriceColumn(VantrelAttributes.Price),
        new IntColumn(VantrelAttributes.RealCurrency),
    ];

    /// <summary>
    /// Finds a column by its attribute's key without a walk through the array. It holds the same
    /// column objects as columns and has to be filled from there alone, or lookups and the SQL text
    /// would disagree about what is stored.
    /// </summary>
    private readonly Dictionary<int, TableColumn> tableFields;

    /// <summary>
    /// Field initializers run before this body, so columns is complete here. The base constructor
    /// runs before it as well, and code there would still see tableFields and Fields as null.
    /// </summary>
    public VantrelArchetypesTable()
    {
        // Throws an ArgumentException when two entries share an attribute key, so an attribute
        // listed twice shows up as soon as the table object is created, and not later as a
        // duplicate column name in SQL.
        tableFields = columns.ToDictionary(static column => column.AttributeEnum);
        // The id column comes first and has no entry in columns, which has an ArchID column of its
        // own. The table therefore has one column more than orderedTableColumns gives: index 0 of
        // the array is the second column of the table, index 1 the third.
        var fields = new StringBuilder("id TEXT NOT NULL PRIMARY KEY");

        foreach (var column in columns)
        {
            // The attribute's key serves as the column's name, so the name of an attribute can
            // change without touching the table, but its key can't. The quotes are needed because
            // a plain SQL name may not start with a digit. A column with the key 12 and the type
            // INTEGER, for example, adds a comma, a space, "12" in quotes and INTEGER. Each part
            // can begin with a comma since the id column is already there.
            fields.Append(", \"").Append(StringUtil.IntToString(column.AttributeEnum)).Append("\" ").Append(column.SQLType);
        }

        Fields = fields.ToString();
    }

    /// <summary>Raise it with every change of the columns.</summary>
    public override int Version => 32;

    /// <summary>
    /// Holds only the column definitions with commas between them. The table's name and the
    /// parentheses of a CREATE TABLE statement are not in it.
    /// </summary>
    public override string Fields { get; }

    /// <summary>
    /// The order is the one in which Fields names the columns after id, since both come from the
    /// same array. Moving an entry moves it in both.
    /// </summary>
    public override IEnumerable<TableColumn> orderedTableColumns => columns;

    /// <summary>
    /// Gives null for an attribute that has no column here, which callers have to expect, because
    /// only the attributes in columns are stored.
    /// </summary>
    public override TableColumn? getTableColumnForAttributeKey(int key) => tableFields.GetValueOrDefault(key);
}
