/*
 * Sets up what an emote chooser needs: one provider gets the list of emote types, the other the
 * emotes of the chosen type. OnCreated first registers the attribute definitions, the cards, the
 * collection and the account, then binds both lists. After that, a change of the selected type
 * calls ShowType, which swaps the contents of the second list and selects its first entry.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.match.emotes;
using vantrel.profile;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.binding.lists;
using vrk.core.collection;
using vrk.core.data;

namespace vantrel.scenes;

/// <summary>The player chooses what one of their places says.</summary>
public sealed class EmotesDemo : Component
{
    private static readonly (string Type, string Key)[] known =
    [
        ("WellPlayed", "emote.wellplayed"), ("WellPlayed", "emote.wellplayed2"), ("Greet", "emote.greet"), ("Taunt", "emote.taunt"), ("Taunt", "emote.taunt2"),
    ];

    private readonly ListData<ArchetypeComponent> emotes = new([]);
    private readonly SelectedData<ArchetypeComponent> emote = new();

    [Authored]
    private SubscriptionProvider types = null!;

    [Authored]
    private SubscriptionProvider ofType = null!;

    /// <summary>The emotes of another type are to choose from.</summary>
    public void ShowType(string type)
    {
        emotes.SetData(Finder.FindOrThrow<EmotesDataProvider>().GetOwnedEmotesForType(type));
        // Replaces the selection that belonged to the former type; a type without emotes leaves
        // nothing selected.
        emote.Selected = emotes.List.FirstOrDefault();
    }

    protected override void OnCreated()
    {
        AttributeDefinitions.Initialize(VantrelAttributes.Definitions);
        var cards = Finder.FindOrThrow<KnownCards>();
        // Add gives each card a new identifier, so two emotes of one type don't clash as keys.
        var owned = known.ToDictionary(
            one => cards.Add(
                VantrelAttributes.CardType.Factory(CardTypes.Emote), VantrelAttributes.EmoteType.Factory(one.Type),
                VantrelAttributes.EmoteLoc.Factory(new LocalizableText(one.Key))).ArchetypeID,
            static _ => new CardCount(0, 1));
        Finder.FindOrThrow<Collection>().SetSource(new OwnedCards(owned));

        var accounts = Finder.FindOrThrow<AccountProvider>();
        accounts.SetFactory(new VantrelAccount());
        accounts.Initialize(new SerializableAccount { AccountID = new AccountID(Guid.NewGuid()) });
        accounts.Account.UpdateWith(new ReadOnlyAttributes([VantrelAttributes.EmotesOwned.Factory(new() { ["emote1"] = "emote.thanks" })]));

        var type = new SelectedData<string>("");
        // The five known emotes give four choices: the empty one, WellPlayed, Greet and Taunt.
        types.Data = new DataComposition(new ListData<string>(["", .. known.Select(static one => one.Type).Distinct()]), type);
        ofType.Data = new DataComposition(emotes, emote);
        // Nothing here calls ShowType for the initial empty type, so the emote list stays empty
        // until the type changes.
        type.OnSelectionChanged += selected => ShowType(selected!);
    }
}
