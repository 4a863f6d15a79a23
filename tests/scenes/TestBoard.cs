using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.match;
using vantrel.match.board;
using vantrel.match.prefabs;
using vantrel.match.state;
using vantrel.match.views;
using vantrel.prefabs;
using vrk.core.attributes;
using vrk.core.match;
using vrk.core.rendering;
using vrk.core.services;

namespace vantrel.scenes;

/// <summary>Moves the cards of a recorded match as the messages of a server would, one step at a press.</summary>
public sealed class TestBoard : Component
{
    private int drawn;

    private static VantrelEntities match => AnimationMatchData.Find().Entities!;

    private static PlayerEntities mine => match.Player1;

    /// <summary>The player draws a card that he has seen already.</summary>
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

    /// <summary>Another turn begins, and the rows close up.</summary>
    public void EndTurn()
    {
        AnimationMatchData.Find().Player1Lane!.CollapseLane();
        AnimationMatchData.Find().Player2Lane!.CollapseLane();
    }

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
