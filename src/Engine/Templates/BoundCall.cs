using System.Reflection;

namespace Engine.Templates;

/// <summary>A listener that a layout has written. In a copied tree it calls the copy.</summary>
internal sealed class BoundCall(Component target, MethodInfo method, object?[] arguments, bool takesValue)
{
    public void Run()
    {
        if (target.Exists) method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, arguments, null);
    }

    public void Run<T>(T value)
    {
        if (takesValue) With([value, .. arguments[1..]]).Run();
        else Run();
    }

    public BoundCall In(Copying copies) =>
        new((Component)copies.Of(target)!, method, Array.ConvertAll(arguments, copies.Of), takesValue);

    private BoundCall With(object?[] others) => new(target, method, others, false);
}
