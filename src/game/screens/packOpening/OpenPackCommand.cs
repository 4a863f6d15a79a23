using vantrel.commands;
using vantrel.store.purchases.messages;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.notifications;

namespace vantrel.packOpening;

/// <summary>Opens a pack of the player's collection.</summary>
public sealed class OpenPackCommand(ArchetypeID productID) : ErrorableRequest<ProductsOpened, ProductsOpenedFailure>, IArchetypeRequest
{
    public ArchetypeID ProductID => productID;

    public IReadOnlyList<ArchetypeID> NewArchetypes => Response is null ? [] : [.. Response.Items.Select(static item => item.ArchetypeID!)];

    /// <summary>How many shards were in it.</summary>
    public int Shards => Response?.AdditionalData?.GetValueOrDefault("shards") is IConvertible shards ? shards.ToInt32(null) : 0;

    /// <summary>The player has seen the best card. Until then it waits for them with the server, in case that they are gone.</summary>
    public void Finish()
    {
        if (Response?.AdditionalData?.GetValueOrDefault("notificationID") is string notification)
        {
            Session.Write(new AcknowledgeNotification(new NotificationID(notification)));
        }
    }

    /// <summary>The player has several alike, and each request opens another one. Only one may be under way.</summary>
    public bool IsDuplicateRequest(IArchetypeRequest other) => other is OpenPackCommand { Completed: false } pack && pack.ProductID.Equals(productID);

    protected override void sendRequest() => Session.Write(new OpenProductsByArchetypeID { ArchetypeID = productID });

    /// <summary>A chest may be opened meanwhile.</summary>
    protected override bool isAnswer(ProductsOpened message) => Array.Exists(message.Products, product => productID.Equals(product.ArchetypeID));

    protected override string getErrorMessage(ProductsOpenedFailure message) => message.Error?.DisplayText ?? "";
}
