using System.Collections;
using vantrel.cards.archetypes;
using vantrel.content;
using vantrel.deckEditor;
using vantrel.decks.edit;
using vantrel.match.emotes;
using vantrel.profile;
using vrk.core.archetypes;
using vrk.core.errors;

namespace vantrel.looks.customizer;

/// <summary>Gives looks to the deck that the player builds. They are kept with the deck.</summary>
/// <param name="cosmeticsArchetypes">By the deck's piles. An empty one leaves the choice to the player's account.</param>
/// <param name="deckName">What the deck is called.</param>
public sealed class SavePlaymatCosmeticsToDeck(IReadOnlyDictionary<string, ArchetypeID[]> cosmeticsArchetypes, string deckName) : Command
{
    protected override IEnumerator execute()
    {
        if (!Finder.TryFind(out DeckEditScene? scene))
        {
            Log.Error("Attempting to save playmat customization options to deck while not on the deck editor.");
            yield break;
        }

        foreach (var (pile, chosen) in cosmeticsArchetypes)
        {
            scene.Model.SetCosmeticsArchetype(pile, chosen, markDirty: true);
        }

        scene.Model.Composition.GetOne<DeckName>().Name = deckName;
    }
}

/// <summary>Has the server keep how the player looks in matches, one thing after the other. The first refusal ends it; what came before stays.</summary>
/// <param name="avatar">Null for what stays as it is, like the others: each takes its time.</param>
/// <param name="emotes">By their places.</param>
public sealed class SavePlaymatCosmeticsToAccount(
    ArchetypeID? avatar, ArchetypeID? totem, ArchetypeID? cardBack, IReadOnlyList<ArchetypeID>? playmatSkins, IReadOnlyList<ArchetypeID?>? emotes)
    : Command, IFailable
{
    public const int AvatarFailedErrorCode = -2;

    public ErrorInfo Status { get; private set; }

    protected override IEnumerator execute()
    {
        if (avatar is not null)
        {
            var save = new SetPlayerAccountAvatar(avatar);
            yield return save;

            if (!save.Succeeded)
            {
                Status = new ErrorInfo { Code = AvatarFailedErrorCode, Exception = new InvalidOperationException(save.FailureMessage) };
                yield break;
            }
        }

        foreach (var save in looks())
        {
            yield return save;

            if (save.Status.Failed)
            {
                Status = save.Status;
                yield break;
            }
        }

        if (emotes is not null)
        {
            var phrases = new SaveEmotes(phrasesOf(emotes));
            yield return phrases;
            Status = phrases.Status;
        }
    }

    private static Dictionary<string, string> phrasesOf(IReadOnlyList<ArchetypeID?> emotes)
    {
        var phrases = new Dictionary<string, string>();

        foreach (var (i, id) in emotes.Index())
        {
            if (id is null)
            {
                Log.Error($"Tried to save a null emote to the account at index {i}; skipping.");
            }
            else if (!Archetypes.Find().TryGetArchetype(id, out var emote))
            {
                Log.Error($"Couldn't find selected emote archetype {id}.");
            }
            else if (emote.GetAttribute(VantrelAttributes.EmoteLoc).Value?.ID is { Length: > 0 } phrase)
            {
                phrases[EmotesDataProvider.GetEmoteKey(i)] = phrase;
            }
            else
            {
                Log.Error($"Selected emote archetype {id} did not have valid emote loc; skipping.");
            }
        }

        return phrases;
    }

    private IEnumerable<SetPlayerAccountLook> looks()
    {
        if (totem is not null)
        {
            yield return new SetPlayerAccountTotem(totem);
        }

        if (!Finder.FindOrThrow<ServerDataVersionProvider>().HasServerDataVersion("1_48"))
        {
            // Older servers don't answer, and know no boards.
            if (cardBack is not null)
            {
                SessionProvider.Find().Write(new SelectCardBack(cardBack));
            }

            yield break;
        }

        if (cardBack is not null)
        {
            yield return new SetPlayerAccountCardBack(cardBack);
        }

        if (playmatSkins is not null)
        {
            yield return new SetPlayerAccountPlaymatSkins(playmatSkins);
        }
    }
}
