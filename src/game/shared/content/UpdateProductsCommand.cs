using System.Collections;
using vantrel.content.messages;

namespace vantrel.content;

/// <summary>Puts the products' definitions in place and then tells the catalogue.</summary>
public sealed class UpdateProductsCommand(ProductContentData message) : Command
{
    protected override IEnumerator execute()
    {
        var definitions = new UpdateArchetypesCommand(new ArchetypeContentData
        {
            AddedArchetypes = message.AddedProducts,
            DeletedArchetypes = message.DeletedProducts,
            UpdatedArchetypes = message.UpdatedProducts,
        });

        foreach (var step in definitions)
        {
            yield return step;
        }

        Finder.FindOrThrow<DynamicContentProvider>().DispatchEvent(message);
    }
}
