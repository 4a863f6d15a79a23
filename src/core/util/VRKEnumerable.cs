using System.Diagnostics.CodeAnalysis;

namespace vrk.core.util;

/// <summary>Small operations on sequences and single values. The sequences are lazy: they check and work as they are walked.</summary>
public static class VRKEnumerable
{
    /// <summary>The element alone, or nothing if it is null.</summary>
    public static IEnumerable<T> Only<T>(T? element)
    {
        if (element is not null)
        {
            yield return element;
        }
    }

    /// <summary>The elements without the null ones.</summary>
    public static IEnumerable<T> Only<T>(params T?[] elements)
    {
        foreach (var element in elements)
        {
            if (element is not null)
            {
                yield return element;
            }
        }
    }

    /// <summary>Calls back with the object if it is a <typeparamref name="T"/>, and tells whether it is.</summary>
    public static bool As<T>(this object? value, Action<T> callback)
    {
        if (value is not T match)
        {
            return false;
        }

        callback(match);
        return true;
    }

    /// <summary>The function's value, or the default without calling it if the input is null.</summary>
    public static TOut? AndAnd<TIn, TOut>(this TIn? input, Func<TIn, TOut> function) =>
        input is null ? default : function(input);

    /// <summary>Passes the input on, and writes it to the log on the way if asked.</summary>
    [return: NotNullIfNotNull(nameof(input))]
    public static T Log<T>(this T input, Func<T, string> message, bool logging)
    {
        if (logging)
        {
            engine.Log.Info(message(input));
        }

        return input;
    }

    /// <summary>All nodes from the root down, children before their parent. Children are asked for only when it is their turn.</summary>
    public static IEnumerable<T> PostOrderTraversal<T>(this T root, Func<T, IEnumerable<T>> descendants)
    {
        foreach (var child in descendants(root))
        {
            foreach (var node in child.PostOrderTraversal(descendants))
            {
                yield return node;
            }
        }

        yield return root;
    }

    public static IEnumerable<TResult> SelectWhere<TSource, TResult>(
        this IEnumerable<TSource> source, Func<TSource, bool> condition, Func<TSource, TResult> selector)
    {
        ArgumentNullException.ThrowIfNull(source);
        ArgumentNullException.ThrowIfNull(selector);
        ArgumentNullException.ThrowIfNull(condition);

        foreach (var element in source)
        {
            if (condition(element))
            {
                yield return selector(element);
            }
        }
    }

    /// <summary>The first matches. The source is not walked further than to the last of them.</summary>
    public static IEnumerable<T> TakeWhere<T>(this IEnumerable<T> source, Func<T, bool> condition, int count)
    {
        ArgumentNullException.ThrowIfNull(source);
        ArgumentNullException.ThrowIfNull(condition);

        if (count < 1)
        {
            yield break;
        }

        foreach (var element in source)
        {
            if (condition(element))
            {
                yield return element;

                if (--count == 0)
                {
                    yield break;
                }
            }
        }
    }
}
