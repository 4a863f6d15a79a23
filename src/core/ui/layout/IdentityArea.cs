/*
 * Supplies LayoutArea with one IdentityLayout, made together with the area.
 */
namespace vrk.core.ui.layout;

/// <inheritdoc cref="IdentityLayout"/>
public sealed class IdentityArea : LayoutArea
{
    protected override ILayout layout { get; } = new IdentityLayout();
}
