using System.Reflection;

namespace Engine.Templates;

/// <summary>A method that a layout has attached to a signal. In a copied tree it is called on the copy.</summary>
internal sealed class BoundCall(Component target, MethodInfo method, object?[] arguments, bool takesValue)
{
    public void Run() => Invoke(arguments);

    public void Run<T>(T value) => Invoke(takesValue ? [value, .. arguments[1..]] : arguments);

    public BoundCall CopyFor(CopyMap copies) =>
        new((Component)copies.Of(target)!, method, Array.ConvertAll(arguments, copies.Of), takesValue);

    private void Invoke(object?[] given)
    {
        if (target.Exists)
            method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, given, null);
    }
}
