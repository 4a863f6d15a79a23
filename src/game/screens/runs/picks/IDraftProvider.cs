using vrk.core.archetypes;
using vrk.core.ids;

namespace vantrel.runs.picks;

/// <summary>Connects the screen on which the player picks with a kind of run.</summary>
public interface IDraftProvider
{
    DraftData Data { get; }

    DraftEntryID? DraftId { get; }

    void Init();

    /// <summary>Has the server take note of a pick. Its answer brings the next cards, whatever it says to this one.</summary>
    /// <returns>False if the player can't have the card.</returns>
    bool Pick(ArchetypeID card);

    void Kill();
}
