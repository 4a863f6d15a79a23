/*
 * Keeps five names in one text column by position alone: write joins them in a fixed order and
 * read picks them by index. Both must list the sounds in the same order, or stored names would
 * move to other sounds.
 */
using vantrel.sound;
using vrk.core.attributes;
using vrk.core.sqlite;

namespace vantrel.cards.archetypes.columns;

/// <summary>Stores the names of a card's five sounds with commas between them.</summary>
internal sealed class SoundFXColumn(AttributeDefinition<SoundFXValues> definition) : TableColumn<SoundFXValues>(definition, "TEXT")
{
    private const char separator = ',';

    protected override string write(SoundFXValues value) =>
        ListText.Join(separator, [value.OnAttack, value.OnDeath, value.OnDraw, value.OnHit, value.ComeIntoPlay]);

    protected override SoundFXValues read(ReadOnlySpan<char> text)
    {
        var names = ListText.Split(separator, text, static name => name.ToString());

        // A text with fewer than five names still reads; the missing ones become null.
        return new SoundFXValues
        {
            OnAttack = names.ElementAtOrDefault(0),
            OnDeath = names.ElementAtOrDefault(1),
            OnDraw = names.ElementAtOrDefault(2),
            OnHit = names.ElementAtOrDefault(3),
            ComeIntoPlay = names.ElementAtOrDefault(4),
        };
    }
}
