vec4 shade() { return color; }
