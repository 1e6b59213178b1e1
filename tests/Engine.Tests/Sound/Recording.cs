namespace Engine.Tests.Sound;

/// <summary>Writes sounds as .wav files into <c>artifacts/sounds/</c>, for people to listen to.</summary>
internal static class Recording
{
    public static void Save(string name, short[] samples) =>
        Pictures.WriteFile(Path.Combine(Pictures.Artifacts("sounds"), name + ".wav"), stream => Write(stream, samples));

    private static void Write(Stream stream, short[] samples)
    {
        const int rate = 44100, channels = 2, frame = channels * sizeof(short);
        using var file = new BinaryWriter(stream);
        var size = samples.Length * sizeof(short);
        file.Write("RIFF"u8);
        file.Write(36 + size);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)channels);
        file.Write(rate);
        file.Write(rate * frame);
        file.Write((short)frame);
        file.Write((short)(8 * sizeof(short)));
        file.Write("data"u8);
        file.Write(size);
        file.Write(System.Runtime.InteropServices.MemoryMarshal.AsBytes(samples.AsSpan()));
    }
}
