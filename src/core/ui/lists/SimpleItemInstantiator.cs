/*
 * Hands the authored object to the base as its template.
 */
namespace vrk.core.ui.lists;

/// <inheritdoc/>
public class SimpleItemInstantiator : ItemCopies
{
    [Authored("template")]
    private SceneObject item = null!;

    protected override SceneObject template => item;
}
