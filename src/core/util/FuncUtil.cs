namespace vrk.core.util;

public static class FuncUtil
{
    /// <summary>A function that works out each argument's result once.</summary>
    /// <param name="cache">Holds the results. It may be shared or filled beforehand.</param>
    public static Func<TArg, TResult> Memoize<TArg, TResult>(this Func<TArg, TResult> function, IDictionary<TArg, TResult> cache)
        where TArg : notnull => argument =>
        {
            if (!cache.TryGetValue(argument, out var result))
            {
                result = function(argument);
                cache[argument] = result;
            }

            return result;
        };

    /// <inheritdoc cref="Memoize{TArg,TResult}(Func{TArg,TResult},IDictionary{TArg,TResult})"/>
    public static Func<TArg, TResult> Memoize<TArg, TResult>(this Func<TArg, TResult> function)
        where TArg : notnull => function.Memoize(new Dictionary<TArg, TResult>());
}
