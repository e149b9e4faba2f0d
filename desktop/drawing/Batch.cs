using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>
/// All quads of a frame in one vertex buffer and in drawing order. A call to the driver is needed only where the texture
/// or the view changes. One blend state serves paint and light, one shader serves everything.
/// </summary>
sealed unsafe class Batch
{
    const int Most = 16383;                                         // quads that 16 bit indices reach; a fuller frame goes out in parts
    const int Parts = 4;

    readonly record struct Run(uint Texture, int View, int First, int Count, bool Solid);

    const string VertexCode = """
        #version 330
        layout(location = 0) in vec3 at; layout(location = 1) in vec2 uv; layout(location = 2) in vec4 colour; layout(location = 3) in vec4 mark;
        uniform mat4 view;
        uniform float before;
        out vec2 spot; flat out vec4 tint; flat out vec4 glow;
        void main()
        {
            spot = uv; tint = colour; glow = mark;
            gl_Position = view * vec4(at, 1);
            gl_Position.z = gl_Position.w * (1 - (before + float(gl_VertexID >> 2)) / 32768);   // what is added later is nearer
        }
        """;
    const string PixelCode = """
        #version 330
        in vec2 spot; flat in vec4 tint; flat in vec4 glow;
        uniform sampler2D page;
        out vec4 result;
        void main()
        {
            vec4 c = texture(page, spot) * tint;
            float light = dot(c.rgb, vec3(.3, .59, .11));
            c.rgb = mix(c.rgb, vec3(light), glow.a) + glow.rgb * light * 2.0;                   // dark outlines stay dark in a flash
            if (tint.r + tint.g + tint.b == 0.0) c.rgb = glow.rgb * c.a;                        // without a colour only the shape is left, in its glow
            result = c;
        }
        """;

    readonly Vertex[] vertices = new Vertex[Most * 4];
    readonly ushort[] indices = new ushort[Most * 6];
    readonly List<(Run Like, int Quad)> solid = [];
    readonly List<Run> runs = [];
    readonly List<Matrix4x4> views = [];
    readonly (uint Array, uint Buffer, uint Indices)[] buffers = new (uint, uint, uint)[3];     // the driver may still read the last two
    readonly uint shader;
    readonly int viewAt, beforeAt;
    int count, first, listed, turn, part, quads, calls;
    uint texture;

    public Batch()
    {
        var program = Raylib.LoadShaderFromMemory(VertexCode, PixelCode);
        shader = program.Id;
        viewAt = Raylib.GetShaderLocation(program, "view");
        beforeAt = Raylib.GetShaderLocation(program, "before");
        for (var i = 0; i < buffers.Length; i++)
        {
            buffers[i].Array = Rlgl.LoadVertexArray();
            Rlgl.EnableVertexArray(buffers[i].Array);
            buffers[i].Buffer = Rlgl.LoadVertexBuffer(null, Most * 4 * sizeof(Vertex), true);
            Attribute(0, 3, Rlgl.FLOAT, false, 0);
            Attribute(1, 2, 0x1403, true, 12);                      // unsigned short
            Attribute(2, 4, Rlgl.UNSIGNED_BYTE, true, 16);
            Attribute(3, 4, Rlgl.UNSIGNED_BYTE, true, 20);
            buffers[i].Indices = Rlgl.LoadVertexBufferElement(null, indices.Length * 2, true);
            Rlgl.DisableVertexArray();
        }
        static void Attribute(uint index, int size, int type, bool normalised, int offset)
        {
            Rlgl.SetVertexAttribute(index, size, type, normalised, sizeof(Vertex), offset);
            Rlgl.EnableVertexAttribute(index);
        }
    }

    /// <summary>Of all that is listed: the same picture has the same one.</summary>
    public int Sum { get; private set; }

    /// <summary>What the last frame cost.</summary>
    public int Quads { get; private set; }
    public int Calls { get; private set; }

    /// <summary>All that follows is seen this way (column vectors, as in GL).</summary>
    public void View(in Matrix4x4 view)
    {
        Close();
        views.Add(view);
        Sum = HashCode.Combine(Sum, view);
    }

    void Close()
    {
        if (listed > first) runs.Add(new(texture, views.Count - 1, first, listed - first, false));
        first = listed;
    }

    /// <summary>
    /// What is solid goes first, the nearest at the beginning: the depth keeps the order, and nothing is painted that will be
    /// hidden. One call a texture is worth more than the exact order.
    /// </summary>
    void ListSolid()
    {
        var before = 0;                                             // what is blended comes after
        for (var i = solid.Count - 1; i >= 0; i--)
        {
            var like = solid[i].Like;
            if (runs.FindIndex(0, before, run => run with { First = 0, Count = 0 } == like) >= 0) continue;
            for (var k = i; k >= 0; k--)
                if (solid[k].Like == like) List(solid[k].Quad);
            runs.Insert(before++, like with { First = first, Count = listed - first });
            first = listed;
        }
        solid.Clear();
    }

    void List(int quad)
    {
        var at = indices.AsSpan(listed++ * 6, 6);
        var corner = (ushort)(quad * 4);
        at[0] = at[3] = corner;
        at[1] = (ushort)(corner + 1);
        at[2] = at[4] = (ushort)(corner + 2);
        at[5] = (ushort)(corner + 3);
    }

    /// <summary>A parallelogram from its upper left corner; u runs to the right, v down.</summary>
    public void Add(in Spot s, Vector3 corner, Vector3 u, Vector3 v, uint colour, uint mark = 0) => Add(s, corner, corner + u, corner + u + v, corner + v, colour, mark, false);

    /// <summary>The same with cores through which nothing shines. They lie before the rest, which is painted only round them.</summary>
    public void Add(in Spot s, Core[] cores, Vector3 corner, Vector3 u, Vector3 v, uint colour, uint mark)
    {
        Add(s, corner, u, v, colour, mark);
        if (colour >> 24 < 255) return;
        foreach (var (left, top, right, bottom) in cores)
            Add(s.Cut(left, top, right, bottom), At(left, top), At(right, top), At(right, bottom), At(left, bottom), colour, mark, true);

        Vector3 At(float x, float y) => corner + u * x + v * y;
    }

    /// <summary>From its upper left corner clockwise.</summary>
    public void Add(in Spot s, Vector3 a, Vector3 b, Vector3 c, Vector3 d, uint colour, uint mark, bool opaque)
    {
        if (count == Most)
        {
            if (part == Parts - 1) return;
            Send();
        }
        if (opaque) solid.Add((new(s.Texture, views.Count - 1, 0, 0, true), count));
        else
        {
            if (s.Texture != texture)
            {
                Close();
                texture = s.Texture;
            }
            List(count);
        }
        Sum = HashCode.Combine(Sum, s, a, b, d, colour, mark);
        var q = vertices.AsSpan(count++ * 4, 4);
        q[0] = new() { At = a, U = s.U0, V = s.V0, Colour = colour, Mark = mark };
        q[1] = new() { At = b, U = s.U1, V = s.V0, Colour = colour, Mark = mark };
        q[2] = new() { At = c, U = s.U1, V = s.V1, Colour = colour, Mark = mark };
        q[3] = new() { At = d, U = s.U0, V = s.V1, Colour = colour, Mark = mark };
    }

    /// <summary>Ends the frame.</summary>
    public void Draw()
    {
        Send();
        (Quads, Calls) = (quads, calls);
        Clear();
    }

    /// <summary>Forgets what is listed.</summary>
    public void Clear()
    {
        solid.Clear();
        runs.Clear();
        views.Clear();
        (count, listed, first, part, quads, calls, texture, Sum) = (0, 0, 0, 0, 0, 0, 0, 0);
    }

    void Send()
    {
        Close();
        ListSolid();
        quads += count;
        calls += runs.Count;
        Rlgl.SetBlendFactors(1, 0x0303, 0x8006);                    // one, one minus source alpha, add
        Rlgl.SetBlendMode(BlendMode.Custom);                        // first, because it lets go of all that is bound
        turn = (turn + 1) % buffers.Length;
        fixed (Vertex* p = vertices) Rlgl.UpdateVertexBuffer(buffers[turn].Buffer, p, count * 4 * sizeof(Vertex), 0);
        fixed (ushort* p = indices) Rlgl.UpdateVertexBufferElements(buffers[turn].Indices, p, listed * 12, 0);
        Rlgl.EnableVertexArray(buffers[turn].Array);
        Rlgl.EnableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableShader(shader);
        Rlgl.ActiveTextureSlot(0);
        var before = (float)(part++ * Most);
        Rlgl.SetUniform(beforeAt, &before, (int)ShaderUniformDataType.Float, 1);
        var view = -1;
        foreach (var run in runs)
        {
            if (run.View != view) Rlgl.SetUniformMatrix(viewAt, views[view = run.View]);
            if (run.Solid)
            {
                Rlgl.DisableColorBlend();
                Rlgl.EnableDepthMask();
            }
            else
            {
                Rlgl.EnableColorBlend();
                Rlgl.DisableDepthMask();
            }
            Rlgl.EnableTexture(run.Texture);
            Rlgl.DrawVertexArrayElements(run.First * 6, run.Count * 6, null);
        }
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.DisableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        runs.Clear();
        (count, listed, first) = (0, 0, 0);
    }
}
