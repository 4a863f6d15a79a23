/*
 * Gathers the elements in a pooled list, then turns them into whatever TList is. Writing hands
 * them one by one to the same element form. Nulls are kept both ways, while unknown elements are
 * dropped in reading and omitted ones in writing.
 */
using System.Runtime.InteropServices;
using System.Text.Json;
using vrk.core.pooling;

namespace vrk.core.json.forms;

/// <summary>
/// Arrays, lists, sets and everything else that is made from a sequence. An element that this client doesn't know, such as a
/// message of a newer server, leaves no gap.
/// </summary>
internal sealed class ListForm<TList, TElement> : JsonForm<TList>
{
    private readonly JsonForm<TElement> elements = JsonForms.Of<TElement>();

    protected override TList ReadValue(ref Utf8JsonReader tokens)
    {
        if (tokens.TokenType != JsonTokenType.StartArray)
        {
            throw new VrkModelAnalysisException(typeof(TList), $"Expected array start ({tokens.TokenType})");
        }

        // Disposed on return, so the result must not be this list itself.
        using var read = PooledList<TElement?>.Get();

        while (tokens.Read() && tokens.TokenType != JsonTokenType.EndArray)
        {
            // Noted before reading, because an unknown element comes back as null as well: a null
            // followed by an unknown record gives one null, not two.
            var isNull = tokens.TokenType == JsonTokenType.Null;

            if (elements.Read(ref tokens) is var element && (isNull || element is not null))
            {
                read.Add(element);
            }
        }

        if (typeof(TList) == typeof(TElement[]))
        {
            return (TList)(object)read.ToArray();
        }

        // Interfaces that a List implements get one. Other types, such as HashSet, need a
        // constructor that takes a sequence. AsEnumerable keeps an array of references from being
        // spread out as CreateInstance's argument list.
        return typeof(TList).IsAssignableFrom(typeof(List<TElement>))
            ? (TList)(object)new List<TElement?>(read)
            : (TList)Activator.CreateInstance(typeof(TList), read.ToArray().AsEnumerable())!;
    }

    protected override void WriteValue(Utf8JsonWriter tokens, TList value)
    {
        tokens.WriteStartArray();

        if (value is TElement[] array)
        {
            write(tokens, array);
        }
        else if (value is List<TElement> list)
        {
            // The list must not grow or shrink while its span is being written.
            write(tokens, CollectionsMarshal.AsSpan(list));
        }
        else
        {
            foreach (var element in (IEnumerable<TElement>)value!)
            {
                write(tokens, element);
            }
        }

        tokens.WriteEndArray();
    }

    private void write(Utf8JsonWriter tokens, ReadOnlySpan<TElement> list)
    {
        foreach (var element in list)
        {
            write(tokens, element);
        }
    }

    private void write(Utf8JsonWriter tokens, TElement? element)
    {
        if (element is null || !elements.Omits(element))
        {
            elements.Write(tokens, element);
        }
    }
}
