/*
 * Writes the type line in capitals by the current culture's rules; without one, an invisible
 * entity shows "?" and others an empty text.
 */
using vantrel.cards.data;
using vantrel.match;
using vantrel.ui.values;
using vrk.core.match;

namespace vantrel.cards.face;

public sealed class TypeLineRenderer : TextRenderer<CardTypeData>
{
    protected override ulong version => base.version + L.Version;

    protected override void dirtyUpdate() => setText(
        Model!.FormattedTypeLine is { Length: > 0 } line ? StringUtil.ToCapitals(line, TextLocalization.CurrentCultureInfo)
        : EntityUtil.IsInvisible(Model.TryGetOne<EntityComponent>()) ? "?"
        : "");
}
