/*
 * Builds an instance of a message type by reflection and fills it level by level: fields get
 * values made from a running counter, lists get two elements each, and nested messages go back
 * through Fill one level deeper. The counter is never reset, so what a call returns depends on the
 * calls before it on the same instance.
 */
using System.Collections;

namespace vrk.protocol.tests;

/// <summary>Makes messages in which every member has a value of its own.</summary>
internal sealed class Samples
{
    private const int depth = 5;

    private int count;

    public object Fill(Type type, int level = 0)
    {
        var message = Activator.CreateInstance(type)!;

        foreach (var field in type.GetFields())
        {
            if (field.GetValue(message) is IList list)
            {
                fill(list, level);
            }
            else if (value(field.FieldType, level) is { } filled)
            {
                field.SetValue(message, filled);
            }
        }

        // Every public property has to hold a generic list already, as it is filled in place and
        // never set.
        foreach (var property in type.GetProperties())
        {
            fill((IList)property.GetValue(message)!, level);
        }

        return message;
    }

    private void fill(IList list, int level)
    {
        var element = list.GetType().GetGenericArguments()[0];

        // At level 5 lists stay empty, which ends the recursion for types that contain themselves.
        for (var i = 0; i < 2 && level < depth; i++)
        {
            list.Add(Fill(element, level + 1));
        }
    }

    private object? value(Type type, int level)
    {
        count++;
        // The third value asked for is -3003 as an int, as odd counts turn negative.
        return type == typeof(string) ? $"text {count} äöü 水"
            : type == typeof(bool) ? true
            : type == typeof(float) ? count / 7f
            : type == typeof(int) ? (count % 2 == 0 ? count * 1001 : -count * 1001)
            : type == typeof(long) ? -count * 10_000_000_001
            : type == typeof(ulong) ? ulong.MaxValue / 3 - (ulong)count
            : type == typeof(Object.Type) ? (Object.Type)(count % 9)
            : level < depth ? Fill(type, level + 1)
            : null;
    }
}
