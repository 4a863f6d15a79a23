using vrk.core.match;

namespace vantrel.match.selection.input;

/// <summary>Knows of something that the server offers and would refuse all the same, together with what else is chosen.</summary>
public abstract class ClientAvailableSelectionsOverrideFilter
{
    /// <summary>Whether the player may choose it at this moment.</summary>
    public abstract bool IsValidEntity(EntityID entity);

    /// <summary>Says why not, after a refusal.</summary>
    public abstract string GetFailureReasonLocKey();

    /// <summary>Points the player at what they have to choose in its place.</summary>
    public abstract void GetFailureAction();
}
