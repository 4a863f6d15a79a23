using vrk.core.match;

namespace vantrel.match.state;

/// <summary>Tells what something is by its place in a match, and finds the places that every match has.</summary>
public static class EntityExtensions
{
    private static readonly (EntityNames Name, Func<VantrelEntities, EntityComponent?> Find)[] places =
    [
        (EntityNames.Player1Player, static match => match.Player1.Player),
        (EntityNames.Player1Deck, static match => match.Player1.Deck),
        (EntityNames.Player1Discard, static match => match.Player1.Discard),
        (EntityNames.Player1Hand, static match => match.Player1.Hand),
        (EntityNames.Player1RemoveFromGame, static match => match.Player1.RemoveFromGamePile),
        (EntityNames.Player1Conjure, static match => match.Player1.Conjure),
        (EntityNames.Player1ManaPile, static match => match.Player1.ManaPile),
        (EntityNames.Player2Player, static match => match.Player2.Player),
        (EntityNames.Player2Deck, static match => match.Player2.Deck),
        (EntityNames.Player2Discard, static match => match.Player2.Discard),
        (EntityNames.Player2Hand, static match => match.Player2.Hand),
        (EntityNames.Player2RemoveFromGame, static match => match.Player2.RemoveFromGamePile),
        (EntityNames.Player2Conjure, static match => match.Player2.Conjure),
        (EntityNames.Playmat, static match => match.Playmat),
        (EntityNames.Player1Field, static match => match.Player1.Field),
        (EntityNames.Player2Field, static match => match.Player2.Field),
        (EntityNames.Player2ManaPile, static match => match.Player2.ManaPile),
        (EntityNames.Stack, static match => match.Stack),
        (EntityNames.Player1Overflow, static match => match.Player1.Overflow),
        (EntityNames.Player2Overflow, static match => match.Player2.Overflow),
        (EntityNames.Player1PresentOne, static match => match.Player1.PresentOne),
        (EntityNames.Player1PresentTwo, static match => match.Player1.PresentTwo),
        (EntityNames.Player2PresentOne, static match => match.Player2.PresentOne),
        (EntityNames.Player2PresentTwo, static match => match.Player2.PresentTwo),
        (EntityNames.PresentDraw, static match => match.PresentDraw),
        (EntityNames.Player1Mulligan, static match => match.Player1.MulliganPile),
        (EntityNames.Player2Mulligan, static match => match.Player2.MulliganPile),
        (EntityNames.PresentScout, static match => match.PresentScout),
        (EntityNames.KeywordIMarker, static match => match.KeywordIMarker),
    ];

    /// <summary>Which of the places that every match has an entity is; Unknown for cards and all else.</summary>
    public static EntityNames ToEntityName(this EntityComponent? entity, VantrelEntities entities)
    {
        foreach (var (name, find) in places)
        {
            if (entity is not null && find(entities) == entity)
            {
                return name;
            }
        }

        return EntityNames.Unknown;
    }

    /// <summary>Whether it lies where cards are seen that the player doesn't know: in a deck, or among those of the opponent.</summary>
    public static bool IsInVisibleUnintroducedPile(this EntityComponent entity, VantrelEntities match) => EntityUtil.AreaOf(entity.Parent) switch
    {
        EntityUtil.DECK => true,
        EntityUtil.HAND or EntityUtil.PRESENTONE or EntityUtil.PRESENTTWO or EntityUtil.PRESENTDRAW or EntityUtil.STACK or EntityUtil.MULLIGAN
            or EntityUtil.PRESENTSCOUT => EntityUtil.ControlledBy(entity, match.Player2.Player),
        _ => false,
    };

    /// <summary>Finds one of the places that every match has; null as long as it isn't known.</summary>
    public static EntityComponent? ToEntity(this EntityNames name, VantrelEntities entities) =>
        Array.Find(places, place => place.Name == name).Find?.Invoke(entities);
}
