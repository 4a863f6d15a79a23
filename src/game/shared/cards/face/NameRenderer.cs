/*
 * Writes the name, escaped so that its characters aren't read as markup; without one, an invisible
 * entity gets a localized text and others an empty one.
 */
using vantrel.match;
using vantrel.ui.values;
using vrk.core.match;
using vrk.engine.text;

namespace vantrel.cards.face;

public sealed class NameRenderer : TextRenderer<NameLookup>
{
    protected override ulong version => base.version + L.Version;

    protected override void dirtyUpdate() => setText(
        Model!.Name is { Length: > 0 } name ? Markup.Escape(name)
        : EntityUtil.IsInvisible(Model.TryGetOne<EntityComponent>()) ? L.LT("com.brenholtcraft.invisibleunit.name")
        : "");
}
