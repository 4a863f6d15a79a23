using vrk.core.data;

namespace vantrel.packOpening;

/// <summary>Beside the data of a card that was in a pack.</summary>
/// <param name="isNew">Whether the player had none before.</param>
public sealed class OpenedCard(bool isNew) : DataComponent
{
    public bool IsNew => isNew;
}
