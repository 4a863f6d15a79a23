/*
 * Builds the data of a match entity in two stages. Compose comes first and joins the entity with
 * the parts that need no knowledge of what it is. Once that is known, AddAbility, AddCard or
 * AddPlayer puts further parts into the same composition. Cards and players rely on that order,
 * since their text is made from the CardStatusData that Compose put there.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.community;
using vantrel.data;
using vantrel.leagues;
using vantrel.match.sound;
using vantrel.match.views;
using vantrel.profile;
using vrk.core.attributes;
using vrk.core.data;
using vrk.core.match;

namespace vantrel.match.state;

/// <summary>Gives the things of a match the data that views read. Cards have the same as outside of a match, and what only a match knows.</summary>
public static class EntityData
{
    /// <summary>Makes the data object with what everything has, also before the player knows what it is.</summary>
    /// <param name="entity">Something new.</param>
    /// <param name="player1">What belongs to the players. It may be found later.</param>
    /// <param name="player2">The other player's.</param>
    public static DataComposition Compose(EntityComponent entity, PlayerEntities player1, PlayerEntities player2)
    {
        ReadOnlyAttributes attributes = entity;
        // The entity is itself a part of the composition, which is how the later methods get from
        // it to its other parts.
        return new DataComposition(
            entity,
            new EntityInPlayData(entity, player1, player2),
            new NameData(new(attributes, VantrelAttributes.Name)),
            new CardStatusData(attributes),
            new OpponentInteractingData(),
            new CardBackData(entity),
            new VfxTagsData(attributes));
    }

    /// <summary>
    /// Abilities get no text or stats here, and UsedOptionsData is theirs alone.
    /// </summary>
    public static void AddAbility(EntityComponent ability) =>
        ability.Add(new InfiltrateData(ability), new RenownData(ability), new UsedOptionsData(ability), new StriveData(ability));

    /// <summary>
    /// Needs a card that has been through Compose: its composition is taken as not null.
    /// </summary>
    public static void AddCard(EntityComponent card)
    {
        ReadOnlyAttributes attributes = card;
        // Seven parts from Compose and the sixteen below make 23, which fits in what is reserved.
        card.Composition!.Reserve(26);
        card.Add(
            new ImageData(new(attributes, VantrelAttributes.CardImage)),
            new DescriptionFromAttribute(new(attributes, VantrelAttributes.Description)),
            new CardStatsData(attributes),
            new CardCostData(attributes),
            new InfiltrateData(card),
            new RenownData(card),
            makeText(card),
            new TargetingData(),
            new CardTypeData(attributes),
            new CardColorsData(attributes),
            new HangerData(attributes),
            new InvulerabilityData(new(attributes, VantrelAttributes.Invulnerabilities)),
            new SoundPack(attributes),
            new ShiftData(attributes),
            new StriveData(card),
            new InvisibilityData(attributes));
    }

    public static void AddPlayer(EntityComponent player)
    {
        ReadOnlyAttributes attributes = player;
        player.Composition!.Reserve(24);
        // The mode is read once, here, so LeagueStatusData is given None if no CurrentMatch is
        // found, and a match found later doesn't change what was passed.
        player.Add(
            new ImageData(new(attributes, VantrelAttributes.CardImage)),
            new AvatarData(attributes),
            new CardStatsData(attributes),
            new PlayerMana(attributes),
            new PlayerDebtData(attributes),
            new PlayerGameStateData(attributes),
            new InfiltrateData(player),
            makeText(player),
            new HangerData(attributes),
            new InvulerabilityData(new(attributes, VantrelAttributes.Invulnerabilities)),
            new LeagueStatusData(attributes, Finder.TryFind(out CurrentMatch? match) ? match.Mode : GameModes.None),
            new CommunityRankData(attributes),
            new CardCostData(attributes),
            new CardColorsData(attributes),
            new SoundPack(attributes));
    }

    /// <summary>
    /// Runs while the arguments of Add are still being gathered, so it can only find parts that
    /// were there before, not its neighbours in that call.
    /// </summary>
    private static CardTextLookup makeText(EntityComponent entity) =>
        new(entity, new CardTextData(entity.Children), entity.GetOne<CardStatusData>(), entity);
}
