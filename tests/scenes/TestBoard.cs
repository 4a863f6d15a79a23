using System.Collections;
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.match;
using vantrel.match.board;
using vantrel.match.emotes;
using vantrel.match.end;
using vantrel.match.flow;
using vantrel.match.hud;
using vantrel.match.messages;
using vantrel.match.observing;
using vantrel.match.prefabs;
using vantrel.match.sequences.fights;
using vantrel.match.sequences.stack;
using vantrel.match.state;
using vantrel.match.totems;
using vantrel.match.views;
using vantrel.prefabs;
using vrk.core.account;
using vrk.core.attributes;
using vrk.core.match;
using vrk.core.match.messages;
using vrk.core.rendering;

namespace vantrel.scenes;

/// <summary>Moves the cards of a recorded match as the messages of a server would, one step at a press.</summary>
public sealed class TestBoard : Component
{
    private int drawn;
    private bool isBefallen;

    private static VantrelEntities match => AnimationMatchData.Find().Entities!;

    private static PlayerEntities mine => match.Player1;

    /// <summary>The player draws a card that they have seen already.</summary>
    public void Draw()
    {
        if (mine.Deck!.Children is [.., var card])
        {
            var units = mine.Field!.Children.Where(isUnit).ToArray();
            match.Introduce(card.EntityID, EntityUtil.PlaymatCard, new MutableAttributes(units[drawn++ % units.Length]).AsReadOnly);
            move(card, mine.Hand!);
        }
    }

    /// <summary>The opponent draws one.</summary>
    public void DrawTheirs()
    {
        if (match.Player2.Deck!.Children is [.., var card])
        {
            move(card, match.Player2.Hand!);
        }
    }

    /// <summary>The player's first unit in hand comes into play.</summary>
    public void Play()
    {
        if (mine.Hand!.Children.FirstOrDefault(isUnit) is { } card)
        {
            move(card, mine.Field!);
        }
    }

    /// <summary>The same card turns out to be a site.</summary>
    public void PlaySite()
    {
        if (mine.Hand!.Children.FirstOrDefault(isUnit) is { } card)
        {
            card.SetAttribute(VantrelAttributes.CardType, CardTypes.CardTypeA);
            card.SetAttribute(VantrelAttributes.CardImage, "site/justice/2-14/the-last-lit-tower-site-rare");
            move(card, mine.Field!);
        }
    }

    /// <summary>The player's oldest unit goes to the void.</summary>
    public void Lose()
    {
        if (mine.Field!.Children is [var card, ..])
        {
            move(card, mine.Discard!);
        }
    }

    /// <summary>It is the other player's turn.</summary>
    public void EndTurn()
    {
        var (players, active) = (CurrentMatch.Instance!, AnimationMatchData.Find().ActivePlayer.Value);
        var next = active == players.Player1AccountID ? players.Player2AccountID : players.Player1AccountID;
        CommandUtil.Execute(new ActivePlayer(new ActivePlayerSet { AccountID = next }));
    }

    /// <summary>Both players meet, as before their first hands.</summary>
    public void Meet() => StartTask(Finder.FindOrThrow<AvatarEffects>().DisplayAvatarPresentSlideIn());

    /// <summary>One of the player's attackers calls.</summary>
    public void Call() => CommandUtil.Execute(new WarcryEffectCommand(new WarcryEffect { Amount = 2 }));

    /// <summary>Something touches all of the opponent's units, then everybody's.</summary>
    public void Sweep()
    {
        foreach (var target in (ReadOnlySpan<EntityComponent>)[match.Player2.Player!, match.Playmat!])
        {
            CommandUtil.Execute(
                new TargetedEffectCommand(new PlaymatEffect { Source = mine.Player!.EntityID, Target = target.EntityID, TargetEffect = "sweep" }));
        }
    }

    /// <summary>Both players enter anew.</summary>
    public void Arrive() => StartTask(enter());

    /// <summary>Both players show what can befall them, and it goes when it is asked for again.</summary>
    public void Befall()
    {
        var (me, them) = (mine.Player!, match.Player2.Player!);
        isBefallen = !isBefallen;
        me.SetAttribute(VantrelAttributes.StatusList, isBefallen ? ["Aegis", "BattleSkillF"] : []);
        me.SetAttribute(VantrelAttributes.KeywordList, isBefallen ? ["DoubleDamage"] : []);
        me.SetAttribute(VantrelAttributes.Strength, isBefallen ? 3 : 0);
        me.SetAttribute(VantrelAttributes.Armor, isBefallen ? 2 : 0);
        me.SetAttribute(VantrelAttributes.PlayerDebt, isBefallen ? 2 : 0);
        them.SetAttribute(VantrelAttributes.StatusList, isBefallen ? ["Stunned"] : []);
    }

    /// <summary>The first card in hand belongs to some units, and the opponent's first unit keeps the player from playing units of its name.</summary>
    public void Link()
    {
        var card = mine.Hand!.Children[0];
        card.SetAttribute(VantrelAttributes.LinkedCards, [mine.Field!.Children[1].EntityID, mine.Field.Children[4].EntityID]);
        mine.Player!.SetAttribute(
            VantrelAttributes.CannotPlayArchetypes,
            new() { [match.Player2.Field!.Children[0].EntityID] = [card.GetAttribute(VantrelAttributes.ArchID).Value!] });
    }

    public void Win() => end(hasWon: true);

    public void Defeat() => end(hasWon: false);

    protected override void OnStarted() => StartTask(learnToSpeak());

    /// <summary>When the match was played, nobody had anything to say yet.</summary>
    private static IEnumerator learnToSpeak()
    {
        yield return Pause.Until(static () => AnimationMatchData.Find().Initialized);
        string[] phrases = ["greet", "wellplayed", "thanks", "oops", "taunt", "curse"];
        mine.Player!.SetAttribute(
            VantrelAttributes.EmotesOwned, phrases.Select(static (phrase, slot) => (EmotesDataProvider.GetEmoteKey(slot), $"emote.{phrase}")).ToDictionary());
    }

    private static void end(bool hasWon)
    {
        var current = CurrentMatch.Instance!;
        var (winner, loser) = hasWon ? (current.Player1AccountID!, current.Player2AccountID!) : (current.Player2AccountID!, current.Player1AccountID!);
        (hasWon ? match.Player2 : match.Player1).Player!.SetAttribute(VantrelAttributes.Health, 0);
        Finder.FindOrThrow<EndGameDialogRenderer>().Show(new GameEnded { WinnerList = [winner], LoserMap = { [loser] = "Killed" } });
    }

    private static IEnumerator enter()
    {
        var avatars = Finder.FindOrThrow<AvatarEffects>();
        avatars.SetInitialAvatarVisibility(isGameInProgress: false);
        yield return Pause.Seconds(0.5);
        yield return avatars.AnimateAndEnableAvatars();
    }
    /// <summary>The opponent says something.</summary>
    public void Greet() => tell(new VantrelEmote { Player = CurrentMatch.Instance!.Player2AccountID, Emote = "emote.greet" });

    /// <summary>Somebody who isn't on the board has something to tell.</summary>
    public void Tell() => tell(new SequenceMessage
    {
        Msg = new RunClientAction
        {
            GameID = CurrentMatch.Instance!.GameID,
            ClientAction = new VantrelSpecialEmote
            {
                Value = new()
                {
                    Message = new("The lamps of the upper terrace burn all night. Whoever puts them out has to answer to me."),
                    Image = "rado",
                    Duration = 4,
                    Blocking = true,
                },
            },
        },
    });

    /// <summary>The opponent pokes the player's totem, which wakes.</summary>
    public void Poke()
    {
        foreach (var spot in (ReadOnlySpan<string>)["Low", "Awake"])
        {
            tell(new TotemTickleEffect
            {
                GameID = CurrentMatch.Instance!.GameID, Interacter = match.Player2.Player!.EntityID, TotemPlayer = mine.Player!.EntityID, TickleSpot = spot,
            });
        }
    }

    /// <summary>Somebody else comes to watch.</summary>
    public void Watch() => tell(new BeingObservedBy { Players = [new AccountID(Guid.NewGuid())] });

    private static void tell(VRKEvent message) => SessionProvider.Find().DispatchOfflineMessage(message);

    private static bool isUnit(EntityComponent card) => card.TryGetOne<CardTypeData>()?.CardType == CardTypes.Unit;

    private static void move(EntityComponent card, EntityComponent pile)
    {
        var (source, before) = (card.Parent!, Finder.FindOrThrow<RendererManager>().GetCards((int)MatchCardLayer.GameplayAnimation));
        pile.AddChild(card);
        var way = new PrefabContext().WithMoveContext(source, pile, match, pile.Children.Count - 1, pile.Children.Count).GetEffectInstance()!;
        way.Initialize(before, [card.Composition!]);
        MoveHelper.CreateSecondary(source, card, before);
        MoveHelper.CreateSecondary(pile, card, before);
    }
}
