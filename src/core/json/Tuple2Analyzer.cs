/*
 * Reads a two-element array into a Tuple, each element by its declared type. The reflection that
 * this takes is kept per tuple type in a lookup that all threads share.
 */
using System.Collections.Concurrent;
using System.Reflection;
using System.Text.Json;

namespace vrk.core.json;

/// <summary>Pairs: <c>[first, second]</c>.</summary>
public sealed class Tuple2Analyzer() : VrkTypeAnalyzer(typeof(Tuple<,>))
{
    private static readonly ConcurrentDictionary<Type, TupleInfo> tupleLookup = new();

    public override bool Analyze(ref Utf8JsonReader tokens, Type targetType, out object? result)
    {
        result = null;

        if (tokens.TokenType != JsonTokenType.StartArray)
        {
            return false;
        }

        var info = tupleLookup.GetOrAdd(targetType, static type => new TupleInfo(type));
        tokens.Read();
        var first = VrkModelAnalyzer.ConsumeValue(ref tokens, info.FirstType);
        tokens.Read();
        // The second value is read before the constructor runs, since a Tuple can't be changed
        // once made.
        result = info.Constructor.Invoke(first, VrkModelAnalyzer.ConsumeValue(ref tokens, info.SecondType));
        endArray(ref tokens, targetType);
        return true;
    }

    private sealed class TupleInfo(Type type)
    {
        public readonly Type FirstType = type.GetGenericArguments()[0];
        public readonly Type SecondType = type.GetGenericArguments()[1];
        /// <summary>
        /// The constructor takes exactly the generic arguments in order: for Tuple&lt;int,
        /// string&gt; it is the one with (int, string).
        /// </summary>
        public readonly ConstructorInvoker Constructor = ConstructorInvoker.Create(type.GetConstructor(type.GetGenericArguments())!);
    }
}
