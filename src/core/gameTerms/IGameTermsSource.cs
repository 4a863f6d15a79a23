using vrk.core.serverData;

namespace vrk.core.gameTerms;

/// <summary>Where the terms of the game come from.</summary>
public interface IGameTermsSource : IAsyncData, IVersionedModel
{
    /// <summary>Gives a view that stays the same and fills when the terms arrive.</summary>
    GameTermsForContext GetGameTerms(string context);
}
